/** How many units of an instrument to trade so that the stop costs exactly the chosen part of the account. */
export function computePositionSize(accountSize: number, riskPercent: number, entryPrice: number, stopPrice: number) {
  const riskAmount = (accountSize * riskPercent) / 100;
  const distance = Math.abs(entryPrice - stopPrice);
  if (distance === 0) return { positionSize: 0, riskAmount, slDistancePct: 0 };
  return { positionSize: riskAmount / distance, riskAmount, slDistancePct: (distance / entryPrice) * 100 };
}
