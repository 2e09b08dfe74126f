/*
 * Narrows items already read by search, status and days, and words the days and the exported
 * lines. Filtering keeps the order of its input.
 */
import { endOf, startOf } from "~/admin/day-bounds";
import { dateText, fullDay, shortDay } from "~/ui/format/dates";
import { mentions } from "~/ui/mentions";
import type { ContentItem } from "./content-items";

/** Whole days. Without `to`, a single day. */
export interface Days {
  from: Date;
  to?: Date;
}

export interface ContentChoice {
  search: string;
  /** A status, or "all". */
  status: string;
  days?: Days;
}

/** Searches only the items that have been read. */
export function chosenItems(items: ContentItem[], { search, status, days }: ContentChoice): ContentItem[] {
  // Both ends are widened to whole days: from January 3, 15:00, without `to`, covers all of
  // January 3.
  const first = days && startOf(days.from);
  const last = days && endOf(days.to ?? days.from);
  return items.filter(({ content, author, date, status: own }) => {
    const time = new Date(date);
    return (
      mentions(search, content, author) &&
      (status === "all" || own === status) &&
      (!first || !last || (time >= first && time <= last))
    );
  });
}

export function daysText(days: Days | undefined): string {
  if (!days) return "Date range";
  // Years are compared as well, since the short form lacks them: January 3 of 2027 and of 2028
  // would otherwise pass for one day.
  const { from, to = from } = days;
  return shortDay(from) === shortDay(to) && from.getFullYear() === to.getFullYear()
    ? fullDay(from)
    : `${shortDay(from)} - ${shortDay(to)}`;
}

/**
 * The page's export refers to these heads by name.
 */
export const contentLines = (items: ContentItem[]): string[][] => [
  ["Content", "Author", "Date Posted", "Status", "Reports"],
  ...items.map(({ content, author, date, status, reports }) => [
    content,
    author,
    dateText(date, "yyyy-MM-dd"),
    status,
    String(reports),
  ]),
];
