import { DmThreadPage } from "~/community/dm/dm-thread-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Message", robots: "noindex, nofollow" });

export default DmThreadPage;
