import { useRealParam } from "~/core/locale/use-real-param";
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Signal", robots: "noindex" });

export default function SignalPage() {
  return <h1>Signal {useRealParam("id")}</h1>;
}
