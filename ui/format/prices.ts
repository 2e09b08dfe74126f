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

/**
 * Writes prices that stand together alike, with as many digits as these levels have, two at least: 2,362.99 beside 2,348.10.
 * A missing one is a dash. A price without levels beside it, or beside withheld ones, shows digits of its own.
 */
export function pricesLike(...levels: (number | null | undefined)[]) {
  const known = levels.map(Number).filter(Boolean);
  return (price: number | null | undefined): string => {
    if (!price) return unknown;
    const decimals = Math.max(2, decimalsOf(...(known.length > 0 ? known : [roundPrice(price)])));
    if (price >= 1000) return plainAmount(price, decimals);
    // 154.325 is kept as a hair less: without the tolerance it would read 154.32 here and 154.33 elsewhere. There are
    // three digits at least, where the market has fallen far below the levels.
    return (price * (1 + 1e-12)).toFixed(isCheap(price) ? Math.max(priceDecimals(price) - 2, decimals) : decimals);
  };
}

/** Writes a price that stands alone. */
export const lonePrice = pricesLike();
