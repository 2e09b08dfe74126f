/*
 * Checks which numbers in an analysis are hidden as possible levels and which are kept.
 */
import { expect, it } from "vitest";
import { maskPrices } from "./mask-prices";

// TP1 is kept as a label, but TP940 is hidden, as the number may be a price written without a
// space. In "82. 3 days" the full stop ends the first number, so 82 is hidden and the 3 is kept
// with its unit.
it.each([
  ["Above 1.08425 only, stop under 1.0810.", "Above ••••• only, stop under •••••."],
  ["Sell 65,000.50-65,200, cover at 61'500 or 58k", "Sell •••••-•••••, cover at ••••• or •••••k"],
  ["SL:0.0000118696 TP1:82 TP2:1.0950", "SL:••••• TP1:••••• TP2:•••••"],
  ["Gold: SL2350, TP1 2390, TP940, entry1.0850, ٢٣٥٠", "Gold: SL•••••, TP1 •••••, TP•••••, entry•••••, •••••"],
  ["Swept at 07:10, out at 9:55. Pays 1:2.5, or 3:1", "Swept at 07:10, out at 9:55. Pays 1:2.5, or 3:1"],
  ["38 pips, 40%, 1.5 % at risk, the 20-week average", "38 pips, 40%, 1.5 % at risk, the 20-week average"],
  ["Long US500 on the 4h chart, pays 2.0 times", "Long US500 on the 4h chart, pays 2.0 times"],
  ["Oil at 82. 3 days of patience", "Oil at •••••. 3 days of patience"],
])("%s", (text, masked) => expect(maskPrices(text)).toBe(masked));
