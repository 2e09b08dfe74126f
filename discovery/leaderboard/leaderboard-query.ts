import { counted } from "~/ui/format/counts";

const sortNames = {
  performance_score: "performance score",
  win_rate: "win rate",
  followers_count: "followers",
  total_signals: "signals",
  total_pnl: "total P&L",
  avg_return: "average return",
};

export type SortKey = keyof typeof sortNames;

/** What the address says about the leaderboard, so that it can be shared. */
export interface LeaderboardQuery {
  sort: SortKey;
  verifiedOnly: boolean;
  minTrades: number;
}

export const plainQuery: LeaderboardQuery = { sort: "performance_score", verifiedOnly: false, minTrades: 0 };

/** The largest number with which the backend can compare a count. */
const largestCount = 2 ** 31 - 1;

export function readLeaderboardQuery(search: URLSearchParams): LeaderboardQuery {
  const sort = search.get("sort") ?? "";
  const minTrades = Number.parseInt(search.get("minTrades") ?? "", 10);
  return {
    sort: Object.hasOwn(sortNames, sort) ? (sort as SortKey) : plainQuery.sort,
    verifiedOnly: search.get("verifiedOnly") === "true",
    minTrades: minTrades > 0 ? Math.min(minTrades, largestCount) : 0,
  };
}

/** Writes changes into an address. Values that hold by default are left out, and other parameters stay. */
export function writeLeaderboardQuery(current: URLSearchParams, changes: Partial<LeaderboardQuery>): URLSearchParams {
  const next = new URLSearchParams(current);
  for (const [name, value] of Object.entries(changes)) {
    if (value === plainQuery[name as keyof LeaderboardQuery]) next.delete(name);
    else next.set(name, String(value));
  }
  return next;
}

/** Describes the order and the filters, which also hold for readers whose filter controls are locked. */
export function describeLeaderboard({ sort, verifiedOnly, minTrades }: LeaderboardQuery): string {
  const filters = [minTrades > 0 && `at least ${counted(minTrades, "signal")}`, verifiedOnly && "verified only"];
  return [`Ranked by ${sortNames[sort]}`, ...filters.filter(Boolean)].join(" · ");
}
