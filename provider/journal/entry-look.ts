/*
 * Formats prices and styles section headings for an unfolded journal entry.
 */
import { groupedPrice } from "~/ui/format/prices";

export const priceInDollars = (price: number | null): string => `$${groupedPrice(price)}`;

export const entryHeading = "text-10 font-semibold tracking-wider text-muted-foreground uppercase";
