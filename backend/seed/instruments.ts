/**
 * Holds the markets of the sample data and computes a price for any of them on a past day. Other
 * seeding code looks an asset up by its name, takes a price from `priceOn` and rounds it to the
 * digits of the instrument. The path depends on nothing but the name, the table and the day, so
 * separate callers get the same price for the same moment.
 */
export type AssetClass = "forex" | "crypto" | "stocks" | "commodities" | "indices";

export interface Instrument {
  assetClass: AssetClass;
  /**
   * The price at the start time, where the path of `priceOn` ends.
   */
  price: number;
  /**
   * Decimals to round to. They have to suit the size of the price: with 5 instead of 10, PEPE/USD
   * would shrink from 0.00001182 to 0.00001.
   */
  digits: number;
  /** How far the price moves on an ordinary day, as a share of it. */
  dailyMove: number;
}

const instrument = (assetClass: AssetClass, price: number, digits: number, dailyMove: number): Instrument => ({
  assetClass,
  price,
  digits,
  dailyMove,
});

export const instruments: Record<string, Instrument> = {
  "EUR/USD": instrument("forex", 1.1062, 5, 0.005),
  "GBP/USD": instrument("forex", 1.2893, 5, 0.006),
  "USD/JPY": instrument("forex", 154.52, 3, 0.006),
  "USD/CHF": instrument("forex", 0.8836, 5, 0.005),
  "AUD/USD": instrument("forex", 0.6547, 5, 0.006),
  "USD/CAD": instrument("forex", 1.3641, 5, 0.004),
  "NZD/USD": instrument("forex", 0.6043, 5, 0.006),
  "EUR/GBP": instrument("forex", 0.858, 5, 0.003),
  "EUR/JPY": instrument("forex", 170.93, 3, 0.006),
  "GBP/JPY": instrument("forex", 199.22, 3, 0.007),
  "AUD/JPY": instrument("forex", 101.16, 3, 0.007),
  "AUD/NZD": instrument("forex", 1.0834, 5, 0.003),
  "BTC/USD": instrument("crypto", 67250, 0, 0.028),
  "ETH/USD": instrument("crypto", 3318, 1, 0.034),
  "SOL/USD": instrument("crypto", 148.6, 2, 0.05),
  "LINK/USD": instrument("crypto", 14.62, 3, 0.045),
  "DOGE/USD": instrument("crypto", 0.1384, 5, 0.055),
  "PEPE/USD": instrument("crypto", 0.00001182, 10, 0.07),
  "SHIB/USD": instrument("crypto", 0.00002214, 10, 0.055),
  AAPL: instrument("stocks", 191.4, 2, 0.014),
  MSFT: instrument("stocks", 428.6, 2, 0.013),
  NVDA: instrument("stocks", 121.8, 2, 0.03),
  TSLA: instrument("stocks", 182.3, 2, 0.032),
  AMZN: instrument("stocks", 184.9, 2, 0.017),
  JPM: instrument("stocks", 198.7, 2, 0.012),
  COST: instrument("stocks", 846.2, 2, 0.011),
  "XAU/USD": instrument("commodities", 2352.4, 2, 0.009),
  "XAG/USD": instrument("commodities", 28.54, 3, 0.018),
  WTI: instrument("commodities", 78.35, 2, 0.019),
  BRENT: instrument("commodities", 82.6, 2, 0.018),
  NATGAS: instrument("commodities", 2.684, 3, 0.035),
  COPPER: instrument("commodities", 4.486, 3, 0.014),
  WHEAT: instrument("commodities", 5.872, 3, 0.017),
  COFFEE: instrument("commodities", 2.264, 3, 0.022),
  US30: instrument("indices", 39120, 0, 0.008),
  US500: instrument("indices", 5464, 1, 0.009),
  NAS100: instrument("indices", 19680, 0, 0.012),
  DE40: instrument("indices", 18290, 0, 0.009),
  UK100: instrument("indices", 8205, 0, 0.007),
  JP225: instrument("indices", 38790, 0, 0.012),
};

/**
 * Throws on an unknown name, so that a typing error stops the seeding at once and doesn't spread
 * as NaN through the prices.
 */
export function instrumentOf(asset: string): Instrument {
  const found = instruments[asset];
  if (!found) throw new Error(`The sample data has no instrument ${asset}`);
  return found;
}

export const rounded = (value: number, digits: number) => Number(value.toFixed(digits));

/** A calm path that ends at the present price, so that the signals of one week agree about a market. */
export function priceOn(asset: string, daysAgo: number): number {
  const { price, dailyMove } = instrumentOf(asset);
  // Shifts the waves by the first and last character of the name. Assets that share both, such as
  // AUD/USD and AUD/NZD, move in step and differ in scale alone.
  const phase = asset.charCodeAt(0) + asset.charCodeAt(asset.length - 1) / 7;
  // Counted in daily moves and never beyond 4.5 either way, the sum of both amplitudes.
  const height = (day: number) => 3 * Math.sin(day / 17 + phase) + 1.5 * Math.sin(day / 5 + phase * 2);
  // Subtracting the height of day 0 makes the path end exactly at `price`, and the exponential
  // keeps it above zero. Two heights differ by 9 at most, so EUR/USD with 0.005 stays within about
  // 4.6% of its present price. The result isn't rounded.
  return price * Math.exp(dailyMove * (height(daysAgo) - height(0)));
}
