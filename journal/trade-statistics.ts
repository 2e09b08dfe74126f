import { sumOfKnown } from "~/signals/profit";
import type { RiskLevel } from "~/signals/signal";
import { withOutcome } from "./outcome";
import { computeRMultiple } from "./r-multiple";
import type { TradeJournalEntry } from "./trade-journal";
import { type ResultUnit, resultUnit } from "./trade-result";

/**
 * Rounds off what computing with decimal prices leaves: a trade that won 2R comes out at 1.99999999999996, and would
 * fall below a limit of 2 or differ from its equals.
 */
export const withoutTraces = (figure: number): number => Math.round(figure * 1e9) / 1e9 || 0;

export interface TradeGroupStats {
  trades: number;
  wins: number;
  /** How many of the trades have an R multiple. */
  rCount: number;
  /** Null where none of the trades has an R multiple, as is `avgR`; 0 without trades. */
  totalR: number | null;
  avgR: number | null;
  /** In percent of all trades. */
  winRate: number;
}

export function groupStats(trades: TradeJournalEntry[]): TradeGroupStats {
  const wins = withOutcome(trades, "win").length;
  const multiples = trades.map(computeRMultiple);
  const rCount = multiples.filter((multiple) => multiple !== null).length;
  const totalR = sumOfKnown(multiples);
  return {
    trades: trades.length,
    wins,
    rCount,
    totalR,
    avgR: totalR && withoutTraces(totalR / rCount),
    winRate: withoutTraces((wins / (trades.length || 1)) * 100),
  };
}

/** The trades must have their results in the same unit. Null where no result is known. */
export const sumOf = (trades: TradeJournalEntry[]): number | null => sumOfKnown(trades.map(({ pnl }) => pnl));

interface UnitTotal {
  unit: ResultUnit;
  sum: number | null;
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
  /** One total for each unit that the trades have, signals first: percents and dollars can't be added up. */
  totalPnl: [UnitTotal, ...UnitTotal[]];
  winRate: number;
  avgR: number | null;
}

/** The best average first. Groups without an average are sorted as if it were 0. */
export const byAverageR = (one: TradeGroupStats, other: TradeGroupStats): number => (other.avgR ?? 0) - (one.avgR ?? 0);

export function summarizeTrades(closed: TradeJournalEntry[]): JournalSummary {
  const { wins, winRate, avgR } = groupStats(closed);
  const losses = withOutcome(closed, "loss").length;
  return { total: closed.length, wins, losses, totalPnl: totalsOf(closed), winRate, avgR };
}

export function riskLevelOf(riskPercentage: number | null): RiskLevel {
  if (riskPercentage === null) return "medium";
  if (riskPercentage <= 1) return "low";
  return riskPercentage > 2 ? "high" : "medium";
}

/**
 * The most that a run of trades has lost, as a number not above 0; null where no result is known. It is the same from either
 * end of the list.
 */
export function computeMaxDrawdown(trades: readonly Pick<TradeJournalEntry, "pnl">[]): number | null {
  if (trades.length > 0 && trades.every(({ pnl }) => pnl === null)) return null;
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
