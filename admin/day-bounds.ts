import { rightNow } from "~/ui/clock";

/** The reader's own day, from its first moment to its last. */
export const startOf = (day: Date): Date => new Date(day.getFullYear(), day.getMonth(), day.getDate());
export const endOf = (day: Date): Date => new Date(startOf(day).setDate(day.getDate() + 1) - 1);

/** The reader's days up to today, each as the moment when it begins. */
export const lastDays = (count: number, now = rightNow()): Date[] =>
  Array.from({ length: count }, (_, at) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - count + 1 + at));

/** The reader's calendar months up to this one, each as the moment when it begins. */
export const lastMonths = (count: number, now = rightNow()): Date[] =>
  Array.from({ length: count }, (_, at) => new Date(now.getFullYear(), now.getMonth() - count + 1 + at));

/** The reader's time zone, in which the backend finds the same days and months. Where it doesn't know the name, the offset counts. */
export const readersZone = () => ({
  _zone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  _offset: rightNow().getTimezoneOffset(),
});
