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
 * What signals won or lost together, in percent. Without the last digits, where 0.3 - 0.1 - 0.2 leaves a loss of next to
 * nothing.
 */
export const totalProfit = (signals: readonly { pnl_percentage: number | null }[]): number =>
  Number(signals.reduce((total, { pnl_percentage }) => total + Number(pnl_percentage), 0).toFixed(6)) || 0;
