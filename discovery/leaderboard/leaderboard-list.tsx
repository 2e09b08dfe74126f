/*
 * Draws the ranked rows that follow the podium, each as a link to the provider's record. It
 * doesn't sort: a rank is just the start rank plus the position, so the rows must arrive in the
 * order of the sort key. That same key goes to rankMetric, which picks the figure at the right of
 * a row.
 */
import { ChevronRight, TrendingUp } from "lucide-react";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { Progress } from "~/ui/progress";
import { Skeleton } from "~/ui/skeleton";
import { VerifiedBadge } from "~/ui/verified-mark";
import type { ProviderRecord } from "../provider-record";
import { RecordLink } from "../record-link";
import type { SortKey } from "./leaderboard-query";
import { ProviderCounts } from "./provider-counts";
import { rankMetric } from "./rank-metric";

interface LeaderboardListProps {
  providers: ProviderRecord[];
  loading: boolean;
  sortBy: SortKey;
  /**
   * The rank of the first row. The view passes 4, since the podium has taken three, so the row at
   * index 0 shows #4 and the one at index 2 shows #6.
   */
  startRank?: number;
}

export function LeaderboardList({ providers, loading, sortBy, startRank = 1 }: LeaderboardListProps) {
  // This has to come before the test for an empty list. During the first load the providers are an
  // empty array, and the skeletons would never show if that test ran first.
  if (loading) {
    return (
      <div role="status" aria-busy="true" aria-label="Loading provider rankings" className="space-y-2">
        {Array.from({ length: 10 }, (_, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the blocks never change
          <Skeleton key={at} className="h-16 rounded-lg" />
        ))}
      </div>
    );
  }
  // The view words the empty state itself. Returning null also leaves the view's wrapper without
  // children, which its empty:hidden class needs to drop it on narrow screens.
  if (providers.length === 0) return null;
  return (
    <ol aria-label="Provider rankings" start={startRank} className="space-y-2">
      {providers.map((provider, at) => (
        // Rows that are off the screen cost nothing to draw.
        <li key={provider.id} className="[contain-intrinsic-size:auto_4rem] [content-visibility:auto]">
          <RankedProvider provider={provider} rank={startRank + at} sortBy={sortBy} />
        </li>
      ))}
    </ol>
  );
}

/**
 * The height of h-16 is 4rem, the same as the intrinsic size given to the list item and the height
 * of a skeleton. Change all three together, or the scrollbar jumps when rows that were skipped get
 * drawn.
 */
function RankedProvider({ provider, rank, sortBy }: { provider: ProviderRecord; rank: number; sortBy: SortKey }) {
  // Only this figure follows the sort key. The line under the name shows the win rate and both
  // counts whatever the order is.
  const metric = rankMetric(provider, sortBy);
  return (
    <RecordLink
      kind="provider"
      id={provider.id}
      className="flex h-16 items-center gap-2 rounded-lg border bg-card px-2.5 -outline-offset-2 transition-colors hover:border-primary/40 sm:gap-3 sm:px-3"
    >
      <span className="figure w-6.5 shrink-0 text-xs font-semibold text-muted-foreground">#{rank}</span>
      <Portrait
        name={provider.name}
        picture={provider.avatar_url}
        alt={`${provider.name} avatar`}
        className="max-sm:size-8"
      />
      <span className="min-w-0 flex-1">
        <span className="flex items-center gap-1.5">
          <span className="truncate text-xs font-semibold text-foreground">{provider.name}</span>
          {provider.is_verified && <VerifiedBadge />}
          {provider.is_premium && (
            <Badge variant="premium" className="max-[22rem]:sr-only">
              Pro
            </Badge>
          )}
        </span>
        {/* A count that doesn't fit moves into a hidden second line. Cut off, it would read as another number. */}
        <span className="mt-1 flex h-4 flex-wrap items-center gap-x-2.5 overflow-hidden text-xs whitespace-nowrap text-muted-foreground">
          <span className="flex items-center gap-1">
            <TrendingUp aria-hidden className="size-3" />
            {plainPercent(provider.win_rate ?? 0)} win
          </span>
          <ProviderCounts provider={provider} />
        </span>
      </span>
      {/* Hidden from screen readers, since the win rate is written at the left. */}
      <Progress aria-hidden value={provider.win_rate} className="h-1 w-24 shrink-0 max-md:hidden" />
      <span className="min-w-15 shrink-0 max-[22rem]:min-w-12 text-right whitespace-nowrap sm:min-w-24">
        <span className={cn("figure block text-sm leading-5 font-bold", metric.className)}>{metric.value}</span>
        <span className="block text-10 text-muted-foreground">{metric.label}</span>
      </span>
      <ChevronRight aria-hidden className="size-3.5 shrink-0 text-muted-foreground max-sm:hidden" />
    </RecordLink>
  );
}
