import { totalProfit } from "~/signals/profit";
import type { PortfolioSignal } from "./build-portfolio";

export const assetClassLabels = {
  forex: "Forex",
  crypto: "Crypto",
  metals: "Metals",
  commodities: "Commodities",
  stocks: "Stocks",
  indices: "Indices",
  other: "Other",
};

export type PortfolioAssetClass = keyof typeof assetClassLabels;
type ClassNames = [PortfolioAssetClass, string[]][];

/** By the first half of a pair, such as EUR in "EUR/USD". */
const bases: ClassNames = [
  ["forex", ["EUR", "GBP", "USD", "JPY", "AUD", "CAD", "CHF", "NZD"]],
  ["crypto", ["BTC", "ETH", "XRP", "SOL", "DOGE", "ADA", "DOT"]],
  ["metals", ["XAU", "XAG", "GOLD", "SILVER"]],
  ["commodities", ["OIL", "BRENT", "WTI", "GAS"]],
];

/** By a name that a symbol without a slash contains. */
const parts: ClassNames = [
  ["stocks", ["AAPL", "GOOGL", "MSFT", "AMZN", "TSLA", "META", "NVDA"]],
  ["indices", ["SPX", "NDX", "DJI", "US30", "US500", "NAS100"]],
];

/** Goes by the symbol, since the class that the provider chose can't be metals. */
export function classifyAssetClass(asset: string): PortfolioAssetClass {
  const [base = "", quote] = asset.split("/");
  const found =
    quote === undefined
      ? parts.find(([, names]) => names.some((name) => asset.includes(name)))
      : bases.find(([, names]) => names.includes(base));
  return found?.[0] ?? "other";
}

export interface AllocationSlice {
  assetClass: PortfolioAssetClass;
  count: number;
  /** The sum of its signals' results in percent; null where none is known. */
  pnl: number | null;
}

/** How many signals each class has, the largest first; equal ones in the order in which they first come. */
export function allocationOf(signals: readonly PortfolioSignal[]): AllocationSlice[] {
  const classes = new Set(signals.map(({ asset }) => classifyAssetClass(asset)));
  return [...classes]
    .map((assetClass) => {
      const members = signals.filter(({ asset }) => classifyAssetClass(asset) === assetClass);
      return { assetClass, count: members.length, pnl: totalProfit(members) };
    })
    .sort((one, other) => other.count - one.count);
}
