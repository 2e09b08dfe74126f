/*
 * Checks the date patterns, the spoken dates and both ways of writing an age, compact and in
 * words. The two age tables measure from a fixed `now`, so their results don't depend on the day
 * of the run; only the `timeAgo` test reads the real clock.
 */
import { expect, it } from "vitest";
import { dateText, formatRelativeTime, longDate, timeAgo, timeBetween } from "./dates";

// The date is built from local parts and read back as local ones, so the texts hold in any time
// zone. Five past midnight shows that hour 0 is written as 12 with AM.
it.each([
  ["MMM d, yyyy 'at' h:mm a", "Jan 3, 2027 at 12:05 AM"],
  ["dd MMM yyyy HH:mm", "03 Jan 2027 00:05"],
  ["EEEE, MMMM d", "Sunday, January 3"],
  ["EEE M/d, hh:mm:ss a", "Sun 1/3, 12:05:09 AM"],
  ["yyyy-MM-dd", "2027-01-03"],
])("writes a time as %s", (pattern, text) => expect(dateText(new Date(2027, 0, 3, 0, 5, 9), pattern)).toBe(text));

const minute = 60_000;
/**
 * Counted in minutes, as is `day`, while `minute` is in milliseconds; the tests multiply by
 * `minute` just once.
 */
const hour = 60;
const day = 24 * hour;
const now = Date.parse("2025-06-01T12:00:00Z");

// Units are cut off, not rounded: 36 hours are 1d, and 800 days / 30 = 26.7 gives 26mo.
it.each([
  [-5, "just now"],
  [0.9, "just now"],
  [1.5, "1m ago"],
  [hour, "1h ago"],
  [36 * hour, "1d ago"],
  [65 * day, "2mo ago"],
  [800 * day, "26mo ago"],
])("%d minutes are %s", (minutes, text) => expect(formatRelativeTime(now - minutes * minute, now)).toBe(text));

// One day lasts until 1.75 days, which is 42 hours: 40 hours are still "1 day", 43 round to 2.
it.each([
  [0.4, "less than a minute"],
  [1, "1 minute"],
  [44, "44 minutes"],
  [45, "about 1 hour"],
  [23 * hour, "about 23 hours"],
  [40 * hour, "1 day"],
  [43 * hour, "2 days"],
  [29 * day, "29 days"],
  [31 * day, "about 1 month"],
  [100 * day, "3 months"],
  [365 * day, "about 1 year"],
  [500 * day, "over 1 year"],
  [700 * day, "almost 2 years"],
])("%d minutes are %s in words", (minutes, text) => {
  expect(timeBetween(now - minutes * minute, now)).toBe(text);
  // The order of the two moments must not matter, since `timeBetween` sorts them first.
  expect(timeBetween(now, now - minutes * minute)).toBe(text);
});

// The extra 100 ms disappear when the distance is rounded to whole minutes.
it("tells what was from what will be", () =>
  expect([-5, 5].map((minutes) => timeAgo(Date.now() + minutes * minute + 100))).toEqual([
    "5 minutes ago",
    "in 5 minutes",
  ]));

// Without a zone the text is read as local time, so the day is the same wherever the test runs. 13
// checks that a final 3 doesn't always bring "rd".
it.each([
  ["2027-01-02T12:00", "January 2nd, 2027"],
  ["2027-01-13T12:00", "January 13th, 2027"],
  ["2027-01-31T12:00", "January 31st, 2027"],
])("writes %s as people say it", (time, text) => expect(longDate(time)).toBe(text));
