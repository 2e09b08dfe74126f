import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { plainPercent } from "~/ui/format/percent";
import type { LeaderboardStatistics } from "./leaderboard-figures";

/** Without `stats` they are on their way. */
export const LeaderboardStats = ({ stats }: { stats: LeaderboardStatistics | undefined }) => (
  <FigureRow className="grid-cols-3 md:grid-cols-6">
    <FigureTile label="Providers" value={stats?.totalProviders} />
    <FigureTile label="Avg Win Rate" value={stats && plainPercent(stats.avgWinRate, 1)} />
    <FigureTile label="Top Win Rate" value={stats && plainPercent(stats.topWinRate, 1)} />
    <FigureTile label="Signals" value={stats?.totalSignals} />
    <FigureTile label="Verified" value={stats?.verifiedProviders} />
    <FigureTile label="Avg Followers" value={stats?.avgFollowers} />
  </FigureRow>
);
