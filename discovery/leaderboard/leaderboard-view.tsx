/*
 * Puts the leaderboard together and holds its state. Sort, verified and minimum trades live in the
 * address and are applied by the backend, while the search text and the asset filter are component
 * state and narrow the rows already loaded. The narrowed rows are split between podium and list.
 * Statistics and rising stars are worked out from all loaded rows, so typing in the search field
 * doesn't change them.
 */
import { UsersRound } from "lucide-react";
import { useMemo, useState } from "react";
import { useSearchParams } from "react-router";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { AuthProvider } from "~/core/session/auth-provider";
import { useSafeTranslations } from "~/core/translation";
import { MarketplaceTabs } from "~/discovery/marketplace/marketplace-tabs";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { leaderboardStatistics, risingStars } from "./leaderboard-figures";
import { LeaderboardFilters } from "./leaderboard-filters";
import { LeaderboardHeader, type TimePeriod } from "./leaderboard-header";
import { LeaderboardList } from "./leaderboard-list";
import { LeaderboardPodium } from "./leaderboard-podium";
import { useLeaderboardProviders } from "./leaderboard-providers";
import {
  describeLeaderboard,
  type LeaderboardQuery,
  plainQuery,
  readLeaderboardQuery,
  writeLeaderboardQuery,
} from "./leaderboard-query";
import { LeaderboardStats } from "./leaderboard-stats";
import { LockedFilters } from "./locked-filters";
import { RisingStars } from "./rising-stars";
import { type AssetFilter, visibleProviders } from "./visible-providers";

/**
 * Leaderboard is a component of its own so that its hooks run inside the AuthProvider instead of
 * above it.
 */
export const LeaderboardView = () => (
  <AuthProvider>
    <MarketplaceTabs mode="leaderboard">
      <Leaderboard />
    </MarketplaceTabs>
  </AuthProvider>
);

/**
 * Both slices and the start rank of the list derive from this number: rows 0 to 2 go to the
 * podium, and the list starts at row 3 with rank 4. It has to equal the number of places that the
 * podium defines, or rows would go missing between the two.
 */
const podium = 3;

function Leaderboard() {
  const t = useSafeTranslations("marketplace");
  const [search, setSearch] = useSearchParams();
  // Only the header uses the period. It isn't part of the query, so choosing another one brings up
  // the header's note and leaves the ranks alone.
  const [timePeriod, setTimePeriod] = useState<TimePeriod>("all-time");
  const [searchQuery, setSearchQuery] = useState("");
  const [assetFilter, setAssetFilter] = useState<AssetFilter>("all");
  const { features } = usePlatformFeatures();
  // Parsed from the address on every render instead of being copied into state, so a shared link
  // or a step through the history can't disagree with the controls.
  const query = readLeaderboardQuery(search);
  const { sort, verifiedOnly, minTrades } = query;
  const { providers, isLoading, error, isError, isPlaceholderData, refetch } = useLeaderboardProviders({
    sortBy: sort,
    minTrades,
    showVerifiedOnly: verifiedOnly,
    includeEarlyAccess: features.hasEarlyAccess,
  });
  const visible = useMemo(
    () => visibleProviders(providers, searchQuery, assetFilter),
    [providers, searchQuery, assetFilter],
  );
  // True only when there is nothing to fall back on. If a later refresh fails, the rows from
  // before are still there, and their statistics stay visible beside the error panel.
  const isUnread = isError && providers.length === 0;
  const statistics = useMemo(() => leaderboardStatistics(providers), [providers]);
  const stars = useMemo(() => risingStars(providers), [providers]);

  // Replacing the history entry keeps the back button from stepping through every filter change,
  // and the scroll position stays where the reader is working.
  const change = (changes: Partial<LeaderboardQuery>) =>
    setSearch(writeLeaderboardQuery(search, changes), { replace: true, preventScrollReset: true });
  // The filters live in two places, so both must be reset. Passing the plain query removes its
  // three parameters from the address and leaves the others.
  const clear = () => {
    setAssetFilter("all");
    setSearchQuery("");
    change(plainQuery);
  };
  // When a filter in the query changes, the old rows stay as placeholder data and isLoading
  // remains false, so no skeletons appear. Fading marks those rows as out of date. The filter
  // controls and the error panel stand outside the faded blocks.
  const fading = cn("transition-opacity", isPlaceholderData && "opacity-60");
  // Decides whether an empty result blames the filters and offers to clear them. It has to cover
  // everything that clear resets, or the button would be missing when it could help.
  const isNarrowed =
    sort !== plainQuery.sort || verifiedOnly || minTrades > 0 || searchQuery !== "" || assetFilter !== "all";

  return (
    <div aria-busy={isPlaceholderData} className="space-y-5">
      <LeaderboardHeader
        timePeriod={timePeriod}
        searchQuery={searchQuery}
        onTimePeriodChange={setTimePeriod}
        onSearchChange={setSearchQuery}
      />
      <div className={cn("space-y-5", fading)}>
        <LeaderboardStats stats={isLoading ? undefined : isUnread ? null : statistics} />
        <p className="text-center text-xs text-muted-foreground">{describeLeaderboard(query)}</p>
        <LeaderboardPodium providers={visible.slice(0, podium)} loading={isLoading} />
      </div>
      <LockedFilters isLocked={!features.hasAdvancedFiltering}>
        <LeaderboardFilters
          sortBy={sort}
          assetFilter={assetFilter}
          showVerifiedOnly={verifiedOnly}
          minTrades={minTrades}
          onSortChange={(key) => change({ sort: key })}
          onAssetFilterChange={setAssetFilter}
          onVerifiedToggle={() => change({ verifiedOnly: !verifiedOnly })}
          onMinTradesChange={(count) => change({ minTrades: count })}
        />
      </LockedFilters>
      {isError && (
        <ErrorPanel
          title={t("leaderboardError.title", { defaultValue: "Failed to load providers" })}
          description={t("leaderboardError.body", { defaultValue: "Please try again." })}
          error={error}
          onRetry={refetch}
        />
      )}
      {!isLoading && !isError && visible.length === 0 && (
        <EmptyState
          icon={UsersRound}
          title={t("empty.title", { defaultValue: "No providers match your filters" })}
          text={
            isNarrowed
              ? t("empty.bodyFiltered", { defaultValue: "Try clearing filters to see the full leaderboard." })
              : t("empty.bodyEmpty", { defaultValue: "Providers are being onboarded. Check back soon." })
          }
          action={
            isNarrowed && (
              <Button variant="outline" onClick={clear}>
                {t("empty.clear", { defaultValue: "Clear filters" })}
              </Button>
            )
          }
        />
      )}
      <div className={cn("grid grid-cols-1 items-start gap-5 lg:grid-cols-4", fading)}>
        <div className="min-w-0 max-lg:empty:hidden lg:col-span-3">
          <LeaderboardList providers={visible.slice(podium)} loading={isLoading} sortBy={sort} startRank={podium + 1} />
        </div>
        {/* Without any rows it isn't known whether there are stars. */}
        {!(isError && providers.length === 0) && <RisingStars stars={stars} loading={isLoading} />}
      </div>
    </div>
  );
}
