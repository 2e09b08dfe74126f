import { pageLanguage } from "./language";
import { plainAmount } from "./money";
import { unknown } from "./unknown";

/**
 * Prices run from index points to coins worth millionths. All their texts and roundings follow one rule: five decimals
 * from 0.01 up, five significant digits below, and never an exponent.
 */
const cheap = 0.01;

const isCheap = (price: number) => price !== 0 && Math.abs(price) < cheap;

/** How many decimals the rule gives a price. */
export const priceDecimals = (price: number): number =>
  isCheap(price) ? Math.min(4 - Number(price.toExponential(4).split("e")[1]), 20) : 5;

/** A computed price as it is stored; halves go up. */
export const roundPrice = (price: number): number =>
  isCheap(price) ? Number(price.toPrecision(5)) : Math.round(price * 1e5) / 1e5;

const allDigits = new Intl.NumberFormat(pageLanguage, { useGrouping: false, maximumFractionDigits: 20 });

/** Every digit of a price and none more: 1.1, 0.00001234. */
export const shortPrice = (price: number): string => allDigits.format(price);

/** The most digits that any of these prices has after its point. */
export const decimalsOf = (...prices: number[]): number =>
  Math.max(0, ...prices.map((price) => shortPrice(price).split(".")[1]?.length ?? 0));

/** A price with so many decimals, and with more where it has more: 1.1, or 1.10000 with five. A missing one is a dash. */
export function priceText(price: number | null | undefined, decimals = 0): string {
  if (!price) return unknown;
  const rounded = roundPrice(price);
  // With fixed decimals, a cheap price keeps all five significant digits, so that it can be compared with others.
  const own = decimals && isCheap(price) ? priceDecimals(price) : decimalsOf(rounded);
  return rounded.toFixed(Math.max(decimals, own));
}

/** The same with its thousands grouped: 65,000. */
export const groupedPrice = (price: number | null | undefined, decimals = 0): string =>
  price && price >= 1000 ? plainAmount(price, decimals, Math.max(decimals, 5)) : priceText(price, decimals);
