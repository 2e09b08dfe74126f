import { pageMeta } from "~/core/page-meta";
import { MarketplaceView } from "~/discovery/marketplace/marketplace-view";

export const meta = () =>
  pageMeta({
    title: "Provider Leaderboard",
    description:
      "See the top-performing signal providers ranked by verified trading results. Win rate, drawdown, and consistency — all transparent, nothing hidden.",
    path: "/leaderboard/",
  });

export default MarketplaceView;
