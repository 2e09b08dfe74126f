import type { RecentSignalRow } from "./recent-signals";

/** How many of the running signals are buys, in whole percent; null when none is running. */
export function marketMood(rows: readonly Pick<RecentSignalRow, "status" | "direction">[]) {
  const active = rows.filter(({ status }) => status === "active");
  if (active.length === 0) return null;
  const buys = active.filter(({ direction }) => direction === "buy").length;
  const sells = active.filter(({ direction }) => direction === "sell").length;
  const bull = Math.round((buys / (buys + sells || 1)) * 100);
  return { active: active.length, bull, bear: 100 - bull };
}
