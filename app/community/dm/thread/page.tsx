import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Message", robots: "noindex, nofollow" });

export { DmThreadPage as default } from "~/community/dm/dm-thread-page";
