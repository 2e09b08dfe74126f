import { dateText } from "~/ui/format/dates";

export interface MonthActivity {
  /** "2026-07", in local time. */
  month: string;
  label: string;
  count: number;
}

const monthOf = (time: Date | string) => dateText(time, "yyyy-MM");

/** The first days of this month and the five before it, oldest first. */
const recentMonths = (now: Date): Date[] =>
  [5, 4, 3, 2, 1, 0].map((ago) => new Date(now.getFullYear(), now.getMonth() - ago, 1));

/** The time from which signals are counted. */
export const activityStart = (now: Date): Date => recentMonths(now)[0] ?? now;

/** Counts the signals of each month by the times at which they were created. */
export function monthlyActivity(created: readonly string[], now: Date): MonthActivity[] {
  const counts = new Map<string, number>();
  for (const month of created.map(monthOf)) counts.set(month, (counts.get(month) ?? 0) + 1);
  return recentMonths(now).map((start) => {
    const month = monthOf(start);
    return { month, label: dateText(start, "MMM"), count: counts.get(month) ?? 0 };
  });
}

/** The heights of the bars in percent; the lowest stays visible. */
export function barHeights(activity: readonly MonthActivity[]): number[] {
  const scale = Math.max(1, ...activity.map(({ count }) => count));
  return activity.map(({ count }) => Math.max(3, (count / scale) * 100));
}
