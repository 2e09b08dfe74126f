import { pageMeta } from "~/core/page-meta";

/** The head of a console page. */
export const consoleMeta = (title: string) =>
  pageMeta({ title: `${title} | Vornacle Admin`, robots: "noindex, nofollow" });
