import { rightNow } from "~/ui/clock";
import type { RecentSignalRow } from "./recent-signals";

interface Counted {
  newest: readonly Pick<RecentSignalRow, "status" | "created_at">[];
  closed: readonly Pick<RecentSignalRow, "result">[];
}

const isToday = (time: string): boolean => new Date(time).toDateString() === rightNow().toDateString();

/** What the latest signals say in numbers. */
export function recentFigures({ newest, closed }: Counted) {
  const withStatus = (wanted: string) => newest.filter(({ status }) => status === wanted).length;
  const withResult = (wanted: string) => closed.filter(({ result }) => result === wanted).length;
  const [wins, losses] = [withResult("win"), withResult("loss")];
  const ended = wins + losses;
  return {
    active: withStatus("active"),
    pending: withStatus("pending"),
    wins,
    losses,
    ended,
    /** In whole percent; null before anything was won or lost. */
    winRate: ended > 0 ? Math.round((wins / ended) * 100) : null,
    notRunningToday: newest.filter(({ status, created_at }) => status !== "active" && isToday(created_at)).length,
  };
}

/** The colour of a win rate. */
export const winRateVariant = (winRate: number): "buy" | "sell" => (winRate >= 50 ? "buy" : "sell");
