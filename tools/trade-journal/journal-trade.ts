import { rounded, withoutNoise } from "~/tools/calculator/figures";
import type { Direction } from "~/tools/forex/direction-buttons";

/**
 * A trade in the form in which the browser stores it. Other versions of this page read the same data, so its fields
 * must stay.
 */
export interface PublicJournalTrade {
  id: string;
  asset: string;
  direction: Direction;
  entryPrice: number;
  exitPrice: number | null;
  stopLoss: number | null;
  takeProfit: number | null;
  positionSize: number;
  notes: string;
  /** An empty text if none was chosen. */
  session: string;
  status: "open" | "closed";
  createdAt: string;
  closedAt: string | null;
}

export const journalAssetPresets = ["EUR/USD", "GBP/USD", "USD/JPY", "BTC/USD", "ETH/USD", "XAU/USD", "US30", "SPX500"];
export const journalSessions = ["Asia", "London", "New York", "Overlap"];

const gainOf = ({ direction, entryPrice }: PublicJournalTrade, exitPrice: number) =>
  direction === "buy" ? exitPrice - entryPrice : entryPrice - exitPrice;

/** The result in units of the price; null while the trade is open. */
export const tradePnl = (trade: PublicJournalTrade): number | null =>
  trade.exitPrice === null ? null : gainOf(trade, trade.exitPrice) * trade.positionSize;

/** The result in percent of the entry price; null for an entry at 0, of which there are no percents. */
export const tradePnlPercent = (trade: PublicJournalTrade): number | null =>
  trade.exitPrice === null || trade.entryPrice === 0 ? null : (gainOf(trade, trade.exitPrice) / trade.entryPrice) * 100;

/** The distance of the target, divided by that of the stop. */
export function riskReward(entry: number, stop: number | null, target: number | null): number | null {
  if (stop === null || target === null || stop === entry) return null;
  return Math.abs(target - entry) / Math.abs(entry - stop);
}

/** The same for a trade, with one decimal. */
export function tradeRiskReward({ entryPrice, stopLoss, takeProfit }: PublicJournalTrade): number | null {
  const ratio = riskReward(entryPrice, stopLoss, takeProfit);
  return ratio === null ? null : rounded(ratio, 1);
}

const week = 7 * 24 * 60 * 60 * 1000;

export interface PublicJournalStats {
  total: number;
  wins: number;
  losses: number;
  totalPnl: number;
  /** In percent of the closed trades. */
  winRate: number;
}

/** The figures of the trades that were logged in the seven days before `now`. */
export function journalStats(trades: PublicJournalTrade[], now: number): PublicJournalStats {
  const recent = trades.filter(({ createdAt }) => now - Date.parse(createdAt) < week);
  const results = recent.flatMap((trade) => (trade.status === "closed" ? (tradePnl(trade) ?? []) : []));
  const wins = results.filter((pnl) => pnl > 0).length;
  return {
    total: recent.length,
    wins,
    losses: results.filter((pnl) => pnl < 0).length,
    // Rounded, since a win and a loss of the same size could otherwise leave a tiny loss.
    totalPnl: withoutNoise(results.reduce((sum, pnl) => sum + pnl, 0)),
    winRate: results.length > 0 ? (wins / results.length) * 100 : 0,
  };
}
