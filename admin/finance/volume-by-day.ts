import { totalOf } from "~/admin/total-of";
import { dateText } from "~/ui/format/dates";

interface PeriodSum {
  /** The moment at which its day or month begins. */
  since: string;
  amount: number;
}

const hour = 3_600_000;

/**
 * What was paid in each of the days or months that begin at the given moments. An hour of difference is allowed, for
 * servers that know only the present offset of the reader's time zone and not that the clocks were changed.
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

/** `pattern` says how the days are written, which differs between the pages. */
export const volumeByDay = (sums: PeriodSum[], days: Date[], pattern = "MMM d"): DayVolume[] =>
  volumesOf(sums, days).map((volume, at) => {
    const day = days[at] as Date;
    return { day, label: dateText(day, pattern), volume };
  });
