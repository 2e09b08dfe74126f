/*
 * Draws the six summary figures above the podium, passing on to each tile whether its figure is
 * known, still being read or unreadable.
 */
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { plainPercent } from "~/ui/format/percent";
import type { LeaderboardStatistics } from "./leaderboard-figures";

interface LeaderboardStatsProps {
  /** Undefined while they are being read, null when they couldn't be read. */
  stats: LeaderboardStatistics | null | undefined;
}

export function LeaderboardStats({ stats }: LeaderboardStatsProps) {
  // Reading a count through optional chaining turns a null stats into undefined, so this puts the
  // null back after a failed read. A real count of 0 stays, as only null and undefined are
  // replaced. The percentages need no such help, since their && passes either one on unchanged.
  const unknown = stats === null ? null : undefined;
  return (
    <FigureRow className="grid-cols-3 md:grid-cols-6">
      <FigureTile label="Providers" value={stats?.totalProviders ?? unknown} />
      <FigureTile label="Avg Win Rate" value={stats && plainPercent(stats.avgWinRate, 1)} />
      <FigureTile
        label="Top Win Rate"
        value={stats && plainPercent(stats.topWinRate, 1)}
        note="Ten neutral signals added"
      />
      <FigureTile label="Signals" value={stats?.totalSignals ?? unknown} />
      <FigureTile label="Verified" value={stats?.verifiedProviders ?? unknown} />
      <FigureTile label="Avg Followers" value={stats?.avgFollowers ?? unknown} />
    </FigureRow>
  );
}
