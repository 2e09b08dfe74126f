import type { SignalResult } from "./signal";

/** Percent won or lost so far by who got in at `paid`; null where that is missing or withheld. */
export function runningProfit(direction: string, paid: number, price: number): number | null {
  if (!paid) return null;
  const move = direction === "buy" ? price - paid : paid - price;
  // Rounded here: a loss of next to nothing would read "-0.00%".
  return Math.round((move / paid) * 10_000) / 100 || 0;
}

/** How a trade ends that is closed at this price. What rounds to 0.0 % has neither won nor lost. */
export function resultAt(direction: string, paid: number, price: number): SignalResult {
  const percent = ((direction === "buy" ? price - paid : paid - price) / paid) * 100;
  if (Math.abs(percent) < 0.05) return "break_even";
  return percent > 0 ? "win" : "loss";
}

/**
 * The sum of what is known; null where nothing is. Without the last digits, where 0.3 - 0.1 - 0.2 leaves a loss of next to
 * nothing.
 */
export function sumOfKnown(results: readonly (number | null)[]): number | null {
  const known = results.filter((result) => result !== null);
  if (known.length === 0 && results.length > 0) return null;
  return Number(known.reduce((total, result) => total + Number(result), 0).toFixed(6)) || 0;
}

/** Null where there is nothing to take it of. */
export const averageOf = (figures: readonly number[]): number | null =>
  figures.length > 0 ? figures.reduce((sum, figure) => sum + figure, 0) / figures.length : null;

/** What signals won or lost together, in percent. One that was closed without a price has a result, but no profit. */
export const totalProfit = (signals: readonly { pnl_percentage: number | null }[]): number | null =>
  sumOfKnown(signals.map(({ pnl_percentage }) => pnl_percentage));
