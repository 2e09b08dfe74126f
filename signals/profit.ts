import type { SignalResult } from "./signal";

/** The profit or loss in percent for somebody who entered at `paid`; null when that is missing or withheld. */
export function runningProfit(direction: string, paid: number, price: number): number | null {
  if (!paid) return null;
  const move = direction === "buy" ? price - paid : paid - price;
  // Rounded here, since a tiny loss would otherwise be written as "-0.00%".
  return Math.round((move / paid) * 10_000) / 100 || 0;
}

/** The result of a trade that is closed at this price. One that rounds to 0.0 % has neither won nor lost. */
export function resultAt(direction: string, paid: number, price: number): SignalResult {
  const percent = ((direction === "buy" ? price - paid : paid - price) / paid) * 100;
  if (Math.abs(percent) < 0.05) return "break_even";
  return percent > 0 ? "win" : "loss";
}

/**
 * The sum of the known results; null if there are none among them. It is rounded, since 0.3 - 0.1 - 0.2 would otherwise
 * give a tiny loss.
 */
export function sumOfKnown(results: readonly (number | null)[]): number | null {
  const known = results.filter((result) => result !== null);
  if (known.length === 0 && results.length > 0) return null;
  return Number(known.reduce((total, result) => total + Number(result), 0).toFixed(6)) || 0;
}

export const averageOf = (figures: readonly number[]): number | null =>
  figures.length > 0 ? figures.reduce((sum, figure) => sum + figure, 0) / figures.length : null;

/**
 * What signals have won or lost together, in percent. A signal that was closed without a price has a result, but no
 * percentage.
 */
export const totalProfit = (signals: readonly { pnl_percentage: number | null }[]): number | null =>
  sumOfKnown(signals.map(({ pnl_percentage }) => pnl_percentage));
