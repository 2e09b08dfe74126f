/*
 * Names the journal's performance overview and keeps it unindexed, as it shows the user's own
 * results.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Performance Overview",
    description:
      "Your trading performance at a glance — win rate, P&L, drawdown, and equity curve across all closed trades.",
    robots: "noindex, nofollow",
  });

export { PerformanceOverviewPage as default } from "~/journal/performance/performance-overview-page";
