import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Not open yet", robots: "noindex" });

export default function NotOpenYetPage() {
  return <h1>Not open yet</h1>;
}
