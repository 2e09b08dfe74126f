import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Vornacle", robots: "noindex, nofollow" });

export { ActivatePage as default } from "~/feed/activation/activate-page";
