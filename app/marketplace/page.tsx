/*
 * Sets the marketplace view between a summary for screen readers and a row of links to explaining
 * pages. The metadata carries the page's own path.
 */
import { pageMeta } from "~/core/page-meta";
import { MarketplaceView } from "~/discovery/marketplace/marketplace-view";
import { RelatedTopics } from "~/site/content/content-page";

export const meta = () =>
  pageMeta({
    title: "Signal Provider Marketplace",
    description:
      "Browse verified signal providers on Vornacle. Filter by win rate, drawdown, asset class, and trading style. Follow top performers with transparent track records.",
    path: "/marketplace/",
  });

/**
 * The leaderboard uses the same MarketplaceView on its own, so the summary and the links belong
 * here and not in the view; moved into it, they would show up on both pages. Each link is a pair
 * of label and address, in that order.
 */
function MarketplacePage() {
  return (
    <>
      <p className="sr-only">
        The Vornacle marketplace lists verified signal providers across forex, crypto, stocks, commodities, and indices.
        Each provider has a transparent performance record including win rate, drawdown, total signals, and follower
        count. Traders can filter providers by asset class, minimum trade count, and verified-only status, and compare
        top performers side by side on the leaderboard. Browsing is free; following is free; advanced filters are
        available on the Trader plan and above.
      </p>
      <MarketplaceView />
      <div className="mx-auto w-full max-w-7xl px-3 pt-2 pb-10 sm:px-4 lg:px-6">
        <RelatedTopics
          links={[
            ["how Vornacle works", "/how-vornacle-works/"],
            ["platform features", "/features/"],
            ["how providers are verified", "/provider-verification/"],
            ["what trading signals are", "/what-are-trading-signals/"],
            ["decision support vs. copy trading", "/is-vornacle-copy-trading/"],
            ["pricing plans", "/pricing/"],
          ]}
        />
      </div>
    </>
  );
}

export { MarketplacePage as default };
