/** Percent won or lost so far by who got in at `paid`; null where that is missing or withheld. */
export function runningProfit(direction: string, paid: number, price: number): number | null {
  if (!paid) return null;
  const move = direction === "buy" ? price - paid : paid - price;
  // Rounded here: a loss of next to nothing would read "-0.00%".
  return Math.round((move / paid) * 10_000) / 100 || 0;
}

export const signedPercent = (percent: number, decimals = 2): string =>
  `${percent >= 0 ? "+" : ""}${percent.toFixed(decimals)}%`;
