import { totalOf } from "~/admin/total-of";
import { dateText } from "~/ui/format/dates";

interface PeriodSum {
  /** The moment at which its day or month begins. */
  since: string;
  amount: number;
}

const hour = 3_600_000;

/**
 * What was paid in each of some days or months, of which the first moments are given. A server that knows only the present
 * offset of the reader's zone has those before the clocks were changed begin an hour off.
 */
export const volumesOf = (sums: PeriodSum[], periods: Date[]): number[] =>
  periods.map((period) =>
    totalOf(sums, ({ since, amount }) => (Math.abs(Date.parse(since) - period.getTime()) <= hour ? amount : null)),
  );

export interface DayVolume {
  day: Date;
  label: string;
  volume: number;
}

/** The days are written by a pattern, since the pages have two. */
export const volumeByDay = (sums: PeriodSum[], days: Date[], pattern = "MMM d"): DayVolume[] =>
  volumesOf(sums, days).map((volume, at) => {
    const day = days[at] as Date;
    return { day, label: dateText(day, pattern), volume };
  });
