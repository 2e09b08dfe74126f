import { dateText } from "~/ui/format/dates";

interface Payment {
  created_at: string;
  amount: number | null;
}

/** What was paid in each of some periods, of which the first moments are given. Payments of others are left out. */
function volumes(payments: Payment[], periods: Date[], beginOf: (time: Date) => number): number[] {
  const sums = new Map(periods.map((period) => [period.getTime(), 0]));
  for (const { created_at, amount } of payments) {
    const period = beginOf(new Date(created_at));
    const sum = sums.get(period);
    if (sum !== undefined) sums.set(period, sum + (amount ?? 0));
  }
  return [...sums.values()];
}

export interface DayVolume {
  day: Date;
  label: string;
  volume: number;
}

/** The days are written by a pattern, since the pages have two. */
export const volumeByDay = (payments: Payment[], days: Date[], pattern = "MMM d"): DayVolume[] =>
  volumes(payments, days, (time) => time.setHours(0, 0, 0, 0)).map((volume, at) => {
    const day = days[at] as Date;
    return { day, label: dateText(day, pattern), volume };
  });

export const volumeByMonth = (payments: Payment[], months: Date[]): number[] =>
  volumes(payments, months, (time) => new Date(time.getFullYear(), time.getMonth()).getTime());
