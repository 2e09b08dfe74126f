import { groupedPrice } from "~/ui/format/prices";

export const priceInDollars = (price: number | null): string => `$${price === null ? "—" : groupedPrice(price)}`;

/** One that neither won nor lost counts as a loss of nothing. */
export const outcomeColor = (pnl: number | null): string => ((pnl ?? 0) > 0 ? "text-buy" : "text-sell");

export const entryHeading = "text-10 font-semibold tracking-wider text-muted-foreground uppercase";
