/**
 * Chooses text colour classes for a signal's direction, risk and profit, sharing the buy and sell
 * colours between them.
 */
export const directionColor = (direction: string): string => (direction === "buy" ? "text-buy" : "text-sell");

/**
 * Anything but high and medium, even an unknown level, is coloured like low risk.
 */
export function riskColor(riskLevel: string): string {
  if (riskLevel === "high") return "text-sell";
  return riskLevel === "medium" ? "text-primary" : "text-buy";
}

/**
 * Null means there is no figure and stays muted, while a profit of exactly 0 counts as a gain.
 */
export function profitColor(profit: number | null): string {
  if (profit === null) return "text-muted-foreground";
  return profit >= 0 ? "text-buy" : "text-sell";
}
