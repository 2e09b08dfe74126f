/*
 * Sums up trades by how they were executed and by what went wrong, and turns the sums into short
 * sentences. Each trade is in at most one status group and one deviation group. The insights take
 * only the finished rows, so `statsByExecution` and `statsByDeviation` must run first, and they
 * stay silent where a group is too small.
 */
import { type ExecutionStatus, executionStatuses } from "../execution-status";
import { plainR, signedR } from "../r-multiple";
import type { TradeJournalEntry } from "../trade-journal";
import { byAverageR, groupStats, type TradeGroupStats } from "../trade-statistics";

export interface ExecutionRow extends TradeGroupStats {
  status: ExecutionStatus;
  /** Of all trades, in percent. */
  share: number;
}

/** A trade without a noted status counts as one that followed the signal exactly. */
export const statsByExecution = (trades: TradeJournalEntry[]): ExecutionRow[] =>
  executionStatuses.map((status) => {
    // With `||` an empty status counts as followed, as null does. A status outside the list would
    // be in no row but still in the total, and the shares would then add up to less than 100.
    const group = trades.filter(({ execution_status }) => (execution_status || "followed_exactly") === status);
    // Dividing by 1 when there are no trades gives a share of 0 instead of NaN.
    return { status, share: (group.length / (trades.length || 1)) * 100, ...groupStats(group) };
  });

/**
 * The keys are compared with `mistake_category` letter by letter, so renaming one drops the trades
 * saved under the old name from the statistics.
 */
const deviations = {
  late_entry: "Late Entry",
  early_exit: "Early Exit",
  position_sizing: "Position Sizing",
  emotion: "Emotion",
  news: "News Event",
};

export type DeviationCategory = keyof typeof deviations;

export interface DeviationRow extends TradeGroupStats {
  category: DeviationCategory;
  label: string;
}

/** The most harmful deviation first. What users described in words of their own is in none of these groups. */
export const statsByDeviation = (trades: TradeJournalEntry[]): DeviationRow[] =>
  (Object.entries(deviations) as [DeviationCategory, string][])
    .map(([category, label]) => ({
      category,
      label,
      ...groupStats(trades.filter(({ mistake_category }) => mistake_category === category)),
    }))
    .filter(({ trades: count }) => count > 0)
    .sort((one, other) => byAverageR(other, one));

export interface ExecutionInsight {
  type: "positive" | "negative" | "neutral";
  message: string;
}

/**
 * Compares the average of followed trades with that of modified ones. With 1.2R against 0.7R over
 * five trades each, the gain is 0.5 and the text says +0.50R.
 */
function onModifications(rows: ExecutionRow[]): ExecutionInsight[] {
  const [followed, modified] = (["followed_exactly", "modified"] as const).map((status) =>
    rows.find((row) => row.status === status),
  );
  // The smaller group decides: twenty followed trades and four modified ones still say nothing.
  if (!followed || !modified || Math.min(followed.trades, modified.trades) < 5) return [];
  // A missing average makes the gain NaN, which is neither above nor below 0, so the function ends
  // with no insight. A 0 instead would be compared like a real result.
  const gain = (followed.avgR ?? Number.NaN) - (modified.avgR ?? Number.NaN);
  if (gain > 0)
    return [{ type: "positive", message: `Following signals exactly yields ${signedR(gain)} more on average` }];
  if (gain < 0)
    return [{ type: "neutral", message: "Your modifications are working -- consider documenting your edge" }];
  return [];
}

/** Says what a deviation costs on average, if it costs anything and happened often enough. */
function onDeviation(rows: DeviationRow[], category: DeviationCategory, say: (cost: string) => string) {
  const row = rows.find((row) => row.category === category);
  // The first test covers a missing row, a null average and an average of 0 at once. An average of
  // -0.4 over three trades passes, and its amount without the minus is said as a cost of 0.40R.
  if (!row?.avgR || row.trades < 3 || row.avgR > 0) return [];
  return [{ type: "negative" as const, message: say(plainR(Math.abs(row.avgR))) }];
}

export const buildExecutionInsights = (execution: ExecutionRow[], deviations: DeviationRow[]): ExecutionInsight[] => [
  ...onModifications(execution),
  ...onDeviation(deviations, "emotion", (cost) => `Emotional deviations cost you ${cost} on average`),
  ...onDeviation(deviations, "late_entry", (cost) => `Late entries reduce returns by ${cost} avg`),
];
