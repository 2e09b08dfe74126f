import { type PriceMap, useCurrentPrices } from "~/signals/current-prices";
import { quoteCurrency } from "~/signals/instrument";
import { currentTime } from "~/ui/clock";

/** How old a price may be: markets rest over holidays, but an older one says nothing any more. */
const longestRest = 7 * 86_400_000;

/** What one unit of a currency costs in dollars. The market's symbol may name either of the two first. */
export function dollarPrice(currency: string, prices: PriceMap, now = currentTime()): number | null {
  if (currency === "USD") return 1;
  const priceOf = (symbol: string) => {
    const known = prices[symbol];
    return known && now - Date.parse(known.captured_at) < longestRest ? known.current_price : 0;
  };
  const dollars = priceOf(`USD/${currency}`);
  return priceOf(`${currency}/USD`) || (dollars ? 1 / dollars : null);
}

/**
 * The price in dollars of the currency in which an instrument is quoted. Null when it isn't known, undefined while it
 * is being read.
 */
export function useQuotePrice(asset: string): number | null | undefined {
  const currency = quoteCurrency(asset);
  const pairs = currency === null || currency === "USD" ? [] : [`${currency}/USD`, `USD/${currency}`];
  const { data = {}, isLoading } = useCurrentPrices(pairs);
  if (isLoading) return undefined;
  return currency === null ? null : dollarPrice(currency, data);
}
