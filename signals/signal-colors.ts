export const directionColor = (direction: string): string => (direction === "buy" ? "text-buy" : "text-sell");

export function riskColor(riskLevel: string): string {
  if (riskLevel === "high") return "text-sell";
  return riskLevel === "medium" ? "text-primary" : "text-buy";
}

export const profitColor = (percent: number): string => (percent >= 0 ? "text-buy" : "text-sell");
