/*
 * Groups trades by R multiple, by session and by risk for the cards of the performance page.
 * Buckets and risk levels are fixed lists that keep their empty rows, while sessions appear only
 * if a trade has them.
 */
import { groupedBy } from "~/core/grouped-by";
import { computeRMultiple } from "../r-multiple";
import type { TradeJournalEntry } from "../trade-journal";
import { byAverageR, groupStats, riskLevelOf, withoutTraces } from "../trade-statistics";

/** Each label with the lowest R multiple that it counts. The next label's begins where it ends. */
const buckets: [label: string, from: number][] = [
  ["< -2R", Number.NEGATIVE_INFINITY],
  ["-2R to -1R", -2],
  ["-1R to 0R", -1],
  ["0R to 1R", 0],
  ["1R to 2R", 1],
  ["2R to 3R", 2],
  ["> 3R", 3],
];

export function countByMultiple(trades: TradeJournalEntry[]) {
  const counts = buckets.map(() => 0);
  for (const trade of trades) {
    const multiple = computeRMultiple(trade);
    // Trades without a multiple are in no bucket, so the counts may add up to fewer than the
    // trades given.
    if (multiple === null) continue;
    // Takes the last bucket whose lower limit is reached: -1 passes the first three and lands in
    // "-1R to 0R". This needs the limits in ascending order. The traces are removed first, or
    // 1.99999999999996 would fall below 2R.
    const at = buckets.findLastIndex(([, from]) => withoutTraces(multiple) >= from);
    counts[at] = (counts[at] ?? 0) + 1;
  }
  return buckets.map(([label, from], at) => ({ label, isLoss: from < 0, count: counts[at] ?? 0 }));
}

/**
 * Labels for the known tags; a tag that isn't here is shown as it was saved.
 */
const sessions: Record<string, string> = {
  asia: "Asia",
  london: "London",
  new_york: "New York",
  overlap_asia_london: "Asia/London",
  overlap_london_ny: "London/NY",
  off_hours: "Off Hours",
};

/** The best session first. */
export const statsBySession = (trades: TradeJournalEntry[]) =>
  [...groupedBy(trades, ({ session_tag }) => session_tag || "off_hours")]
    .map(([session, group]) => ({ session, label: sessions[session] ?? session, ...groupStats(group) }))
    .sort(byAverageR);

/**
 * Goes by the three levels and not by the trades, so a level without trades still has its row.
 */
export const statsByRisk = (trades: TradeJournalEntry[]) =>
  (
    [
      ["low", "Low"],
      ["medium", "Medium"],
      ["high", "High"],
    ] as const
  ).map(([level, label]) => ({
    level,
    label,
    ...groupStats(trades.filter(({ risk_percentage }) => riskLevelOf(risk_percentage) === level)),
  }));
