import { pageMeta } from "~/core/page-meta";
import { ActivatePage } from "~/feed/activation/activate-page";

export const meta = () => pageMeta({ title: "Vornacle", robots: "noindex, nofollow" });

export default ActivatePage;
