import { differenceInDays } from "date-fns/differenceInDays";
import { shareOf } from "~/admin/share-of";

/** Whole days: a day that has only begun doesn't count. */
export const daysBetween = (start: string | null, end: string | Date): number =>
  start ? differenceInDays(end, start) : 0;

/** How long reviews took on average, in days; 0 without any. */
export function averageDays(reviews: { from: string | null; to: string | null }[]): number {
  const days = reviews.flatMap(({ from, to }) => (from && to ? [daysBetween(from, to)] : []));
  return days.length === 0 ? 0 : days.reduce((sum, one) => sum + one, 0) / days.length;
}

/** In percent of what was decided. */
export const approvalRate = (approved: number, rejected: number): number => shareOf(approved, approved + rejected);
