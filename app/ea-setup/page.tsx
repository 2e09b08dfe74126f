import { pageMeta } from "~/core/page-meta";
import { EaSetupPage } from "~/journal/terminal/ea-setup-page";

export const meta = () =>
  pageMeta({
    title: "Connect MT5",
    description: "Link your MetaTrader 5 terminal to Vornacle.",
    robots: "noindex, nofollow",
  });

export default EaSetupPage;
