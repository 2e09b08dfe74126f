import { pageMeta } from "~/core/page-meta";
import { ChartsPage } from "~/signals/charts/charts-page";

export const meta = () =>
  pageMeta({
    title: "Charts",
    description: "Interactive price charts powered by TradingView.",
    robots: "noindex",
  });

export default ChartsPage;
