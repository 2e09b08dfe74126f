import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Charts",
    description: "Interactive price charts powered by TradingView.",
    robots: "noindex",
  });

export { ChartsPage as default } from "~/signals/charts/charts-page";
