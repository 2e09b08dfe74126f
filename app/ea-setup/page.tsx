import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Connect MT5",
    description: "Link your MetaTrader 5 terminal to Vornacle.",
    robots: "noindex, nofollow",
  });

export { EaSetupPage as default } from "~/journal/terminal/ea-setup-page";
