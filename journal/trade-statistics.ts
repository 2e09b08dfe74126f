import type { RiskLevel } from "~/signals/signal";
import { computeRMultiple } from "./r-multiple";
import type { TradeJournalEntry } from "./trade-journal";
import { type ResultUnit, resultUnit } from "./trade-result";

/**
 * Decimal prices leave traces far behind the point: a trade that won 2R comes out at 1.99999999999996. Without them a
 * figure falls on the right side of a mark, and equals are equal.
 */
export const withoutTraces = (figure: number): number => Math.round(figure * 1e9) / 1e9 || 0;

export interface TradeGroupStats {
  trades: number;
  wins: number;
  totalR: number;
  /** How many of the trades have an R multiple. */
  rCount: number;
  /** In percent. */
  winRate: number;
  /** 0 also where no trade has an R multiple. */
  avgR: number;
}

const hasWon = ({ pnl }: TradeJournalEntry): boolean => (pnl ?? 0) > 0;
const hasLost = ({ pnl }: TradeJournalEntry): boolean => (pnl ?? 0) < 0;

export function groupStats(trades: TradeJournalEntry[]): TradeGroupStats {
  const wins = trades.filter(hasWon).length;
  const multiples = trades.map(computeRMultiple).filter((multiple) => multiple !== null);
  const totalR = multiples.reduce((sum, multiple) => sum + multiple, 0);
  return {
    trades: trades.length,
    wins,
    totalR: withoutTraces(totalR),
    rCount: multiples.length,
    winRate: withoutTraces((wins / (trades.length || 1)) * 100),
    avgR: withoutTraces(totalR / (multiples.length || 1)),
  };
}

/** Of trades whose results are in one unit. */
export const sumOf = (trades: TradeJournalEntry[]): number =>
  withoutTraces(trades.reduce((sum, { pnl }) => sum + (pnl ?? 0), 0));

interface UnitTotal {
  unit: ResultUnit;
  sum: number;
}

function totalsOf(trades: TradeJournalEntry[]): [UnitTotal, ...UnitTotal[]] {
  const signals = trades.filter((trade) => resultUnit(trade) === "%");
  const own = trades.filter((trade) => resultUnit(trade) === "$");
  const ownTotal: UnitTotal = { unit: "$", sum: sumOf(own) };
  if (signals.length === 0) return [ownTotal];
  return [{ unit: "%", sum: sumOf(signals) }, ...(own.length > 0 ? [ownTotal] : [])];
}

export interface JournalSummary {
  total: number;
  wins: number;
  losses: number;
  /** In each unit that the trades have, signals first: percents and dollars have no sum. */
  totalPnl: [UnitTotal, ...UnitTotal[]];
  winRate: number;
  avgR: number;
}

export function summarizeTrades(closed: TradeJournalEntry[]): JournalSummary {
  const { wins, winRate, avgR } = groupStats(closed);
  const losses = closed.filter(hasLost).length;
  return { total: closed.length, wins, losses, totalPnl: totalsOf(closed), winRate, avgR };
}

export function riskLevelOf(riskPercentage: number | null): RiskLevel {
  if (riskPercentage === null) return "medium";
  if (riskPercentage <= 1) return "low";
  return riskPercentage > 2 ? "high" : "medium";
}

/** The most that a run of trades has lost, as a number not above 0. It is the same from either end of the list. */
export function computeMaxDrawdown(trades: readonly Pick<TradeJournalEntry, "pnl">[]): number {
  let sum = 0;
  let peak = 0;
  let deepest = 0;
  for (const { pnl } of trades) {
    sum += pnl ?? 0;
    peak = Math.max(peak, sum);
    deepest = Math.min(deepest, sum - peak);
  }
  return withoutTraces(deepest);
}
