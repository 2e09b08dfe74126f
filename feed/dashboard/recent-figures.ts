import type { RecentSignalRow } from "./recent-signals";

type Counted = Pick<RecentSignalRow, "status" | "result" | "created_at">;

const isToday = (time: string): boolean => new Date(time).toDateString() === new Date().toDateString();

/** What the newest signals say in numbers. */
export function recentFigures(rows: readonly Counted[]) {
  const count = (fits: (row: Counted) => boolean) => rows.filter(fits).length;
  const wins = count(({ status, result }) => status === "closed" && result === "win");
  const losses = count(({ status, result }) => status === "closed" && result === "loss");
  const ended = wins + losses;
  return {
    active: count(({ status }) => status === "active"),
    pending: count(({ status }) => status === "pending"),
    wins,
    losses,
    ended,
    /** In whole percent; null before anything was won or lost. */
    winRate: ended > 0 ? Math.round((wins / ended) * 100) : null,
    notRunningToday: count(({ status, created_at }) => status !== "active" && isToday(created_at)),
  };
}

/** The colour of a win rate. */
export const winRateVariant = (winRate: number): "buy" | "sell" => (winRate >= 50 ? "buy" : "sell");
