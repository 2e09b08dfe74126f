import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { subDays } from "date-fns/subDays";
import { totalProfit } from "~/signals/profit";

export interface ClosedSignal {
  result: string | null;
  pnl_percentage: number | null;
  closed_at: string | null;
}

export interface WeeklyCounts {
  activeSignals: number;
  /** Of the active signals, those opened in the last seven days. */
  activeSignalsDelta: number;
  totalSubscribers: number;
  /** Of the subscribers, those who came in the last seven days. */
  subscribersDelta: number;
}

/** What a provider is measured by. All rates are whole percents. */
export interface ProviderWeeklyStats extends WeeklyCounts {
  totalClosed: number;
  winRate: number;
  /** Null when no signal's profit is known. */
  totalReturn: number | null;
  /** Null when nothing has closed in those days. */
  winRate7d: number | null;
  winRatePrev7d: number | null;
  return7d: number | null;
  /** The sum of each calendar day, today last. */
  returnSparkline: number[];
}

const winRate = (closed: ClosedSignal[]): number | null =>
  closed.length > 0 ? Math.round((closed.filter(({ result }) => result === "win").length / closed.length) * 100) : null;

/** The start of the last seven days: the same time of day, also if the clocks were changed since. */
export const weekBefore = (now: Date, weeks = 1): Date => subDays(now, 7 * weeks);

export function weeklyStats(counts: WeeklyCounts, closed: ClosedSignal[], now: Date): ProviderWeeklyStats {
  const closedSince = (start: Date, end?: Date) =>
    closed.filter(({ closed_at }) => {
      const time = closed_at === null ? Number.NaN : Date.parse(closed_at);
      return time >= start.getTime() && (!end || time < end.getTime());
    });
  const lastWeek = closedSince(weekBefore(now));
  return {
    ...counts,
    totalClosed: closed.length,
    winRate: winRate(closed) ?? 0,
    totalReturn: totalProfit(closed),
    winRate7d: winRate(lastWeek),
    winRatePrev7d: winRate(closedSince(weekBefore(now, 2), weekBefore(now))),
    return7d: totalProfit(lastWeek),
    returnSparkline: [6, 5, 4, 3, 2, 1, 0].map(
      (daysAgo) =>
        totalProfit(lastWeek.filter(({ closed_at }) => differenceInCalendarDays(now, closed_at ?? now) === daysAgo)) ??
        0,
    ),
  };
}
