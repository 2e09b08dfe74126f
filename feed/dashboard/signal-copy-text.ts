import type { SignalCardModel } from "~/signals/card/card-model";

/** What the dashboard's cards put on the clipboard. Other pages' cards name missing levels, too. */
export function signalCopyText({ direction, asset, entryPrice, stopLoss, takeProfit }: SignalCardModel): string {
  const [target] = [takeProfit].flat();
  const levels = [entryPrice && ` @ ${entryPrice}`, stopLoss && ` SL: ${stopLoss}`, target && ` TP: ${target}`];
  return `${direction.toUpperCase()} ${asset}${levels.filter(Boolean).join("")} — via Vornacle`;
}
