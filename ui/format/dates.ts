import { differenceInMonths } from "date-fns/differenceInMonths";
import { currentTime } from "../clock";
import { counted } from "./counts";
import { pageLanguage } from "./language";

type Time = string | number | Date;

/** Makes a formatter at its first use: on a slow phone each of them takes milliseconds, and few pages need them all. */
function once<T>(make: () => T): () => T {
  let made: T | undefined;
  return () => {
    made ??= make();
    return made;
  };
}

/**
 * The formatter gets the reader's local day as one in UTC. With the reader's own zone it would keep the one of its
 * first use, also when the device moves to another.
 */
const named = (options: Intl.DateTimeFormatOptions) => {
  const names = once(() => new Intl.DateTimeFormat(pageLanguage, { ...options, timeZone: "UTC" }));
  return (time: Date) => names().format(Date.UTC(time.getFullYear(), time.getMonth(), time.getDate()));
};
const twoDigits = (count: number) => String(count).padStart(2, "0");
const halfDay = (time: Date) => time.getHours() % 12 || 12;

const parts: Record<string, (time: Date) => string | number> = {
  yyyy: (time) => time.getFullYear(),
  MMMM: named({ month: "long" }),
  MMM: named({ month: "short" }),
  MM: (time) => twoDigits(time.getMonth() + 1),
  M: (time) => time.getMonth() + 1,
  dd: (time) => twoDigits(time.getDate()),
  d: (time) => time.getDate(),
  EEEE: named({ weekday: "long" }),
  EEE: named({ weekday: "short" }),
  HH: (time) => twoDigits(time.getHours()),
  hh: (time) => twoDigits(halfDay(time)),
  h: halfDay,
  mm: (time) => twoDigits(time.getMinutes()),
  ss: (time) => twoDigits(time.getSeconds()),
  a: (time) => (time.getHours() < 12 ? "AM" : "PM"),
};

/**
 * A time in the reader's time zone, written by a pattern such as "MMM d, yyyy 'at' h:mm a". The usual package for such
 * patterns brings the grammar of every language along, and weighs more than all other formats together.
 */
export function dateText(time: Time, pattern: string): string {
  const date = new Date(time);
  return pattern.replace(/'([^']*)'|([a-zA-Z])\2*/g, (letters, words?: string) =>
    words === undefined ? String(parts[letters]?.(date) ?? letters) : words,
  );
}

/** Jan 3 */
export const shortDay = (time: Time): string => dateText(time, "MMM d");

/** Jan 3, 2027 */
export const fullDay = (time: Time): string => dateText(time, "MMM d, yyyy");

/** Jan 3, 2027, 2:05:09 PM: for what has to be found again elsewhere, such as a payment. */
export const exactTime = (time: Time): string => dateText(time, "MMM d, yyyy, h:mm:ss a");

/** A day that is stored without a time, "2027-01-03": the same one for all readers. */
export const calendarDay = (date: string): Date => new Date(`${date.slice(0, 10)}T00:00`);

const endings: Record<string, string> = { one: "st", two: "nd", few: "rd" };
const places = once(() => new Intl.PluralRules(pageLanguage, { type: "ordinal" }));

/** January 3rd, 2027 */
export function longDate(time: Time): string {
  const day = new Date(time).getDate();
  return dateText(time, `MMMM '${day}${endings[places().select(day)] ?? "th"}', yyyy`);
}

/** January 3rd, 2027 2:05 PM */
export const longTime = (time: Time): string => `${longDate(time)} ${dateText(time, "h:mm a")}`;

const longDay = once(() => new Intl.DateTimeFormat(pageLanguage, { dateStyle: "long", timeZone: "UTC" }));

/** January 3, 2027: the same day for all readers, since a page that is built knows nobody's time zone. */
export const publicationDay = (time: Time): string => longDay().format(new Date(time));

/** 14:05 */
export const clockTime = (time: Time): string => dateText(time, "HH:mm");

const hour = 60;
const day = 24 * hour;
const month = 30 * day;

/** How long it is from one moment to the other: "5 minutes", "about 2 hours", "almost 3 years". */
export function timeBetween(one: Time, other: Time = currentTime()): string {
  const [start, end] = [new Date(one), new Date(other)].sort((a, b) => a.getTime() - b.getTime()) as [Date, Date];
  const minutes = Math.round((end.getTime() - start.getTime()) / 60_000);
  if (minutes < 1) return "less than a minute";
  if (minutes < 45) return counted(minutes, "minute");
  if (minutes < day) return `about ${counted(Math.round(minutes / hour), "hour")}`;
  if (minutes < 1.75 * day) return "1 day";
  if (minutes < month) return counted(Math.round(minutes / day), "day");
  if (minutes < 2 * month) return `about ${counted(Math.round(minutes / month), "month")}`;
  const months = differenceInMonths(end, start);
  if (months < 12) return counted(Math.round(minutes / month), "month");
  const [years, rest] = [Math.floor(months / 12), months % 12];
  if (rest >= 9) return `almost ${counted(years + 1, "year")}`;
  return `${rest < 3 ? "about" : "over"} ${counted(years, "year")}`;
}

/** "5 minutes ago", and for what is still to come "in 5 minutes". */
export const timeAgo = (time: Time): string =>
  new Date(time).getTime() > currentTime() ? `in ${timeBetween(time)}` : `${timeBetween(time)} ago`;

const units = [
  { size: month, name: "mo" },
  { size: day, name: "d" },
  { size: hour, name: "h" },
  { size: 1, name: "m" },
];

/** The age of something in its largest whole unit: "5m ago", "2mo ago". */
export function formatRelativeTime(time: Time, now = currentTime()): string {
  const minutes = Math.floor((now - new Date(time).getTime()) / 60_000);
  const unit = units.find(({ size }) => minutes >= size);
  return unit ? `${Math.floor(minutes / unit.size)}${unit.name} ago` : "just now";
}
