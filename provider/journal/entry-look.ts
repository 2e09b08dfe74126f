import { localPrice } from "~/signals/price-format";

export const dollars = (price: number | null): string => `$${price === null ? "—" : localPrice(price)}`;

/** One that neither won nor lost counts as a loss of nothing. */
export const outcomeColor = (pnl: number | null): string => ((pnl ?? 0) > 0 ? "text-buy" : "text-sell");

export const entryHeading = "text-10 font-semibold tracking-wider text-muted-foreground uppercase";
