import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Messages", robots: "noindex, nofollow" });

export { DmInboxPage as default } from "~/community/dm/dm-inbox-page";
