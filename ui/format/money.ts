import { pageLanguage } from "./language";
import { unknown } from "./unknown";

/** An amount without its currency: 1,240.50. What rounds to nothing has no minus. */
export const plainAmount = (amount: number, decimals = 2, mostDecimals = decimals): string =>
  (Number(amount.toFixed(mostDecimals)) || 0).toLocaleString(pageLanguage, {
    minimumFractionDigits: decimals,
    maximumFractionDigits: mostDecimals,
  });

/** A gain or a loss: +1,240.50. */
export const signedAmount = (amount: number | null, decimals = 2): string =>
  amount === null ? unknown : `${Number(amount.toFixed(decimals)) < 0 ? "" : "+"}${plainAmount(amount, decimals)}`;

const withDollar = (amount: string): string => amount.replace(/^-?/, "$&$$");

/** $1,240.50 or -$1,240.50 */
export const dollars = (amount: number, decimals = 2): string => withDollar(plainAmount(amount, decimals));

/** An amount with cents only where it has some: 1,240 or 12.5. */
export const shortAmount = (amount: number): string => plainAmount(amount, 0, 3);

/** $1,240 or $12.5 */
export const shortDollars = (amount: number): string => withDollar(shortAmount(amount));

/** In the currency of a trading account: "$1,204.50", "EUR 980.00". */
export const accountMoney = (amount: number, currency: string, mostDecimals = 3): string =>
  `${currency === "USD" ? "$" : `${currency} `}${plainAmount(amount, 2, mostDecimals)}`;
