/*
 * Turns signals into the points of a cumulative profit curve, oldest first, for one of four
 * periods.
 */
import { subMonths } from "date-fns/subMonths";
import { subWeeks } from "date-fns/subWeeks";
import type { ChartPoint } from "~/ui/charts/series";
import { rightNow } from "~/ui/clock";
import { fullDay, shortDay } from "~/ui/format/dates";
import type { PortfolioSignal } from "./build-portfolio";
import { resolvedSignals } from "./resolved-signals";

const beginnings = {
  "1W": (now: Date) => subWeeks(now, 1),
  "1M": (now: Date) => subMonths(now, 1),
  "3M": (now: Date) => subMonths(now, 3),
  ALL: () => new Date(0),
};

export type EquityRange = keyof typeof beginnings;
/**
 * Keeps the order in which the periods are written above, which is also that of the buttons.
 */
export const equityRanges = Object.keys(beginnings) as EquityRange[];

interface EquityPoint extends ChartPoint {
  /** In percent. */
  value: number;
}

/** The sum after each signal that was published in the range and has ended since. */
export function equityCurve(signals: readonly PortfolioSignal[], range: EquityRange, now = rightNow()): EquityPoint[] {
  const beginning = beginnings[range](now).getTime();
  let sum = 0;
  const points = resolvedSignals(signals)
    .filter(({ created_at }) => Date.parse(created_at) > beginning)
    .map(({ created_at, pnl_percentage }) => {
      // Each point builds on the one before, so the order of the signals matters here. The sum
      // itself stays unrounded; only the shown value is rounded, which turns 0.30000000000000004
      // into 0.3.
      sum += pnl_percentage ?? 0;
      return { label: shortDay(created_at), heading: fullDay(created_at), value: Number(sum.toFixed(2)) };
    });
  // The zero in front gives even a single signal a line to draw.
  return points.length > 0 ? [{ label: "Start", value: 0 }, ...points] : [];
}
