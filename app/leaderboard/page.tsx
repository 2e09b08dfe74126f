/*
 * Gives the marketplace view a second address with its own title and description, without the
 * texts around it on the marketplace page.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Provider Leaderboard",
    description:
      "See the top-performing signal providers ranked by verified trading results. Win rate, drawdown, and consistency — all transparent, nothing hidden.",
    path: "/leaderboard/",
  });

export { MarketplaceView as default } from "~/discovery/marketplace/marketplace-view";
