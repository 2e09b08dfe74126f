import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Page not found", robots: "noindex" });

export default function NotFoundPage() {
  return <h1>Page not found</h1>;
}
