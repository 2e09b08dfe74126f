import type { SignalCardModel } from "~/signals/card/card-model";
import { shortPrice } from "~/ui/format/prices";

/** What the dashboard's cards put on the clipboard. Other pages' cards name missing levels, too. */
export function signalCopyText({ direction, asset, entryPrice, stopLoss, takeProfit }: SignalCardModel): string {
  const [target] = [takeProfit].flat();
  const level = (label: string, price: number | null | undefined) => (price ? ` ${label} ${shortPrice(price)}` : "");
  const levels = level("@", entryPrice) + level("SL:", stopLoss) + level("TP:", target);
  return `${direction.toUpperCase()} ${asset}${levels} — via Vornacle`;
}
