import { fixedPrice } from "~/ui/format/prices";

/** An entry that stands alone. Beside other levels a price has their digits, see `signalPrices`. */
export function formatSignalPrice(price: number | null | undefined): string {
  if (!price) return "—";
  return fixedPrice(price, price < 10 ? 5 : price < 100 ? 4 : 2);
}
