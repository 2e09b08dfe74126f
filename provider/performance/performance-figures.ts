import { subMonths } from "date-fns/subMonths";
import type { Tables } from "~/core/backend/database.gen";
import { computeMaxDrawdown } from "~/journal/trade-statistics";
import { totalProfit } from "~/signals/profit";
import { rightNow } from "~/ui/clock";
import { fullDay, shortDay } from "~/ui/format/dates";

export type PerformanceSignal = Pick<Tables<"signals">, "result" | "pnl_percentage" | "closed_at">;

export interface PerformanceFigures {
  closed: number;
  wins: number;
  /** In percent, like the two others; null where the profit of no signal is known. */
  totalReturn: number | null;
  maxDrawdown: number | null;
  winRate: number;
}

const closingTime = ({ closed_at }: PerformanceSignal): number => (closed_at ? Date.parse(closed_at) : 0);

/** The signals in the order in which they closed; those without a closing time come first. */
const inClosingOrder = (signals: readonly PerformanceSignal[]) =>
  signals.toSorted((one, other) => closingTime(one) - closingTime(other));

export function performanceFigures(signals: readonly PerformanceSignal[]): PerformanceFigures {
  const wins = signals.filter(({ result }) => result === "win").length;
  const drawdown = computeMaxDrawdown(inClosingOrder(signals).map(({ pnl_percentage: pnl }) => ({ pnl })));
  return {
    closed: signals.length,
    wins,
    totalReturn: totalProfit(signals),
    maxDrawdown: drawdown && -drawdown,
    winRate: signals.length === 0 ? 0 : (wins / signals.length) * 100,
  };
}

const months = { "1M": 1, "3M": 3, "6M": 6, "1Y": 12, All: Number.POSITIVE_INFINITY };

export type PerformanceRange = keyof typeof months;
export const performanceRanges = Object.keys(months) as PerformanceRange[];

/** The return so far after each signal that closed within a range, counted from the provider's first signal on. */
export function returnBars(signals: readonly PerformanceSignal[], range: PerformanceRange, now = rightNow()) {
  const start = range === "All" ? Number.NEGATIVE_INFINITY : subMonths(now, months[range]).getTime();
  const aYearAgo = subMonths(now, 12).getTime();
  let sum = 0;
  return inClosingOrder(signals).flatMap((signal) => {
    sum += signal.pnl_percentage ?? 0;
    const closed = closingTime(signal);
    const label = closed ? (closed < aYearAgo ? fullDay : shortDay)(closed) : "-";
    return closed >= start ? { label, value: Number(sum.toFixed(6)) } : [];
  });
}
