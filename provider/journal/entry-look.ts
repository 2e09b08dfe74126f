import type { TradeJournalEntry } from "~/journal/trade-journal";
import { pricesLike } from "~/ui/format/prices";

/** Writes the prices of an entry with the digits of its own levels. */
export function pricesOf({ entry_price, stop_loss, take_profit }: TradeJournalEntry) {
  const write = pricesLike(entry_price, stop_loss, take_profit);
  return (price: number | null): string => `$${write(price)}`;
}

/** One that neither won nor lost counts as a loss of nothing. */
export const outcomeColor = (pnl: number | null): string => ((pnl ?? 0) > 0 ? "text-buy" : "text-sell");

export const entryHeading = "text-10 font-semibold tracking-wider text-muted-foreground uppercase";
