import { fixedPrice } from "~/ui/format/prices";

/** A price as the signal page writes it: the smaller it is, the more decimals count. */
export function formatSignalPrice(price: number | null | undefined): string {
  if (!price) return "—";
  return fixedPrice(price, price < 10 ? 5 : price < 100 ? 4 : 2);
}
