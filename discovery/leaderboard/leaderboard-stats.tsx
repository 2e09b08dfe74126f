import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { Skeleton } from "~/ui/skeleton";
import type { LeaderboardStatistics } from "./leaderboard-figures";

export function LeaderboardStats({ stats, loading }: { stats: LeaderboardStatistics; loading: boolean }) {
  const tiles = [
    ["Providers", grouped(stats.totalProviders)],
    ["Avg Win Rate", plainPercent(stats.avgWinRate, 1)],
    ["Top Win Rate", plainPercent(stats.topWinRate, 1)],
    ["Signals", grouped(stats.totalSignals)],
    ["Verified", grouped(stats.verifiedProviders)],
    ["Avg Followers", grouped(stats.avgFollowers)],
  ];
  return (
    <dl className="grid grid-cols-3 gap-2 md:grid-cols-6">
      {tiles.map(([label, value]) =>
        loading ? (
          <Skeleton key={label} className="h-16 rounded-lg" />
        ) : (
          <div
            key={label}
            className="flex h-16 flex-col-reverse items-center justify-center gap-0.5 rounded-lg border bg-card px-1"
          >
            <dt className="text-10 font-medium tracking-wide text-muted-foreground uppercase">{label}</dt>
            <dd className="figure text-base font-bold text-foreground">{value}</dd>
          </div>
        ),
      )}
    </dl>
  );
}
