export interface MarginPair {
  label: string;
  /** The approximate price of one unit of the base currency, in the quote currency. */
  rate: number;
  contractSize: number;
  group: "Major" | "Minor" | "Exotic";
}

const pair = (group: MarginPair["group"], label: string, rate: number, contractSize = 100_000): MarginPair => ({
  label,
  rate,
  contractSize,
  group,
});

/** Rates, pairs and groups differ on purpose from those of the calculators that work with pips. */
export const marginPairs: MarginPair[] = [
  pair("Major", "EUR/USD", 1.085),
  pair("Major", "GBP/USD", 1.265),
  pair("Major", "USD/JPY", 154.5),
  pair("Major", "USD/CHF", 0.882),
  pair("Major", "AUD/USD", 0.652),
  pair("Major", "USD/CAD", 1.362),
  pair("Major", "NZD/USD", 0.598),
  pair("Minor", "EUR/GBP", 0.858),
  pair("Minor", "EUR/JPY", 167.6),
  pair("Minor", "GBP/JPY", 195.4),
  pair("Minor", "EUR/CHF", 0.957),
  pair("Minor", "AUD/JPY", 100.7),
  pair("Minor", "EUR/AUD", 1.664),
  pair("Minor", "GBP/AUD", 1.94),
  pair("Minor", "EUR/CAD", 1.477),
  pair("Minor", "GBP/CAD", 1.723),
  pair("Minor", "AUD/CAD", 0.888),
  pair("Minor", "NZD/JPY", 92.4),
  pair("Minor", "CHF/JPY", 175.2),
  pair("Minor", "CAD/JPY", 113.4),
  pair("Exotic", "USD/MXN", 17.15),
  pair("Exotic", "USD/ZAR", 18.65),
  pair("Exotic", "USD/SGD", 1.345),
  pair("Exotic", "USD/TRY", 32.5),
  pair("Exotic", "EUR/TRY", 35.26),
  pair("Major", "XAU/USD", 2350, 100),
  pair("Minor", "XAG/USD", 28.5, 5000),
];

const dollars: Record<string, number> = {
  USD: 1,
  EUR: 1.085,
  GBP: 1.265,
  JPY: 1 / 154.5,
  CHF: 1 / 0.882,
  AUD: 0.652,
  CAD: 1 / 1.362,
  NZD: 0.598,
  MXN: 1 / 17.15,
  ZAR: 1 / 18.65,
  SGD: 1 / 1.345,
  TRY: 1 / 32.5,
};

/** The worth of one unit of a currency in dollars. */
export const inDollars = (currency: string): number => dollars[currency] ?? 1;

/** The worth of one unit of a pair's base in dollars. For a metal it follows from the pair's own rate. */
export function baseInDollars({ label, rate }: MarginPair): number {
  const [base = "", quote = ""] = label.split("/");
  return dollars[base] ?? rate * inDollars(quote);
}
