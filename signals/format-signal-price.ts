import { priceText } from "~/ui/format/prices";

/** A price that stands for itself: the smaller it is, the more decimals count. */
export const formatSignalPrice = (price: number | null | undefined): string =>
  priceText(price, Number(price) < 10 ? 5 : Number(price) < 100 ? 4 : 2);
