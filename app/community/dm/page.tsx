import { DmInboxPage } from "~/community/dm/dm-inbox-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Messages", robots: "noindex, nofollow" });

export default DmInboxPage;
