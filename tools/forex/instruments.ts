type InstrumentGroup = "Majors" | "Minors" | "Exotics" | "Metals";

export interface Instrument {
  label: string;
  /** The approximate price of one unit of the base currency, in the quote currency. */
  rate: number;
  base: string;
  quote: string;
  isJpy: boolean;
  pipSize: number;
  contractSize: number;
  /** Whether its pip and its contract have sizes of their own, as those of metals do. */
  hasOwnContract: boolean;
  group: InstrumentGroup;
}

function pair(group: InstrumentGroup, label: string, rate: number, own?: { pipSize: number; contractSize: number }) {
  const [base = "", quote = ""] = label.split("/");
  const isJpy = quote === "JPY";
  const usual = { pipSize: isJpy ? 0.01 : 0.0001, contractSize: 100_000 };
  return { label, rate, base, quote, isJpy, ...(own ?? usual), hasOwnContract: own !== undefined, group };
}

/** The rates are those of April 2026. The margin calculator has a table of its own, with other rates. */
export const instruments: Instrument[] = [
  pair("Majors", "EUR/USD", 1.085),
  pair("Majors", "GBP/USD", 1.265),
  pair("Majors", "USD/JPY", 154.5),
  pair("Majors", "AUD/USD", 0.655),
  pair("Majors", "USD/CAD", 1.365),
  pair("Majors", "NZD/USD", 0.605),
  pair("Majors", "USD/CHF", 0.885),
  pair("Minors", "EUR/GBP", 0.858),
  pair("Minors", "EUR/JPY", 167.6),
  pair("Minors", "GBP/JPY", 195.4),
  pair("Minors", "AUD/JPY", 101.2),
  pair("Minors", "EUR/CHF", 0.96),
  pair("Minors", "GBP/CHF", 1.12),
  pair("Minors", "EUR/AUD", 1.655),
  pair("Minors", "GBP/AUD", 1.93),
  pair("Minors", "AUD/CAD", 0.895),
  pair("Minors", "NZD/JPY", 93.5),
  pair("Minors", "CAD/JPY", 113.2),
  pair("Minors", "CHF/JPY", 174.6),
  pair("Exotics", "USD/SGD", 1.345),
  pair("Exotics", "USD/HKD", 7.81),
  pair("Exotics", "EUR/NOK", 11.55),
  pair("Exotics", "USD/MXN", 17.15),
  pair("Exotics", "USD/ZAR", 18.65),
  pair("Metals", "XAU/USD", 2350, { pipSize: 0.01, contractSize: 100 }),
  pair("Metals", "XAG/USD", 28.5, { pipSize: 0.001, contractSize: 5000 }),
];

const dollars: Record<string, number> = {
  USD: 1,
  EUR: 1.085,
  GBP: 1.265,
  JPY: 1 / 154.5,
  AUD: 0.655,
  CAD: 1 / 1.365,
  CHF: 1 / 0.885,
  NZD: 0.605,
  SGD: 1 / 1.345,
  HKD: 1 / 7.81,
  NOK: 1.085 / 11.55, // 11.55 kroner are one euro
  MXN: 1 / 17.15,
  ZAR: 1 / 18.65,
};

/** The worth of one unit of a currency in dollars. */
export const inDollars = (currency: string): number => dollars[currency] ?? 1;
