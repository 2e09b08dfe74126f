import { priceSymbol } from "~/signals/price-symbol";

const known: Record<string, Record<string, number>> = {
  EURUSD: { GBPUSD: 0.85, AUDUSD: 0.72, USDCHF: -0.92, USDJPY: -0.45 },
  GBPUSD: { EURUSD: 0.85, AUDUSD: 0.68, USDCHF: -0.78, USDJPY: -0.42 },
  BTCUSD: { ETHUSD: 0.88, XRPUSD: 0.72, SOLUSD: 0.75 },
  ETHUSD: { BTCUSD: 0.88, SOLUSD: 0.82, XRPUSD: 0.65 },
  XAUUSD: { XAGUSD: 0.91, USDJPY: -0.35 },
};

/** Signals write "EUR/USD" and, for coins, often "BTC/USDT". */
const symbolOf = (asset: string): string => priceSymbol(asset).replace(/USDT$/, "USD");

/** How closely two assets move together, from -1 to 1; 0 where that isn't known. */
export function correlationOf(one: string, other: string): number {
  const [first, second] = [symbolOf(one), symbolOf(other)];
  return known[first]?.[second] || known[second]?.[first] || 0;
}
