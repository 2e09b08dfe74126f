import { shortPrice } from "~/ui/format/prices";
import type { SignalCardModel } from "./card-model";

const priceOr = (price: number | null | undefined) => (price ? shortPrice(price) : "–");

/** A card's signal in one line to paste elsewhere. The signal page has a wording and number format of its own. */
export function signalSummary({ direction, asset, entryPrice, stopLoss, takeProfit }: SignalCardModel): string {
  const target = Array.isArray(takeProfit) ? takeProfit[0] : takeProfit;
  return `${direction.toUpperCase()} ${asset} @ ${priceOr(entryPrice)} | SL: ${priceOr(stopLoss)} | TP: ${priceOr(target)} — via Vornacle`;
}
