import { rightNow } from "~/ui/clock";

/** The first and the last moment of a day in the reader's time zone. */
export const startOf = (day: Date): Date => new Date(day.getFullYear(), day.getMonth(), day.getDate());
export const endOf = (day: Date): Date => new Date(startOf(day).setDate(day.getDate() + 1) - 1);

/** The last days up to today, each as the moment when it begins for the reader. */
export const lastDays = (count: number, now = rightNow()): Date[] =>
  Array.from({ length: count }, (_, at) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - count + 1 + at));

/** The last calendar months up to this one, each as the moment when it begins for the reader. */
export const lastMonths = (count: number, now = rightNow()): Date[] =>
  Array.from({ length: count }, (_, at) => new Date(now.getFullYear(), now.getMonth() - count + 1 + at));

/**
 * The reader's time zone, for which the backend finds the same days and months. If it doesn't know the zone's name, it
 * uses the offset.
 */
export const readersZone = () => ({
  _zone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  _offset: rightNow().getTimezoneOffset(),
});
