import type { TradeDirection } from "~/signals/signal";

export interface TrendingAsset {
  asset: string;
  signal_count: number;
  bullish_count: number;
  bearish_count: number;
}

/** The assets with the most signals. Of two with as many, the one with the newest signal comes first. */
export function trendingAssets(newestFirst: { asset: string; direction: TradeDirection }[]): TrendingAsset[] {
  const byAsset = new Map<string, TrendingAsset>();
  for (const { asset, direction } of newestFirst) {
    const known = byAsset.get(asset) ?? { asset, signal_count: 0, bullish_count: 0, bearish_count: 0 };
    known.signal_count += 1;
    known[direction === "buy" ? "bullish_count" : "bearish_count"] += 1;
    byAsset.set(asset, known);
  }
  return [...byAsset.values()].sort((a, b) => b.signal_count - a.signal_count).slice(0, 8);
}

/** The share of buy signals, in whole percent. */
export const bullishShare = ({ signal_count: all, bullish_count: bullish }: TrendingAsset): number =>
  Math.round((bullish / all) * 100);
