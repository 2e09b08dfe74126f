/*
 * Runs both search functions on the real lists, so new entries or changed wording can alter the
 * expected results.
 */
import { expect, it } from "vitest";
import { matchingGuides, visibleFaqs } from "./help-search";

it.each([
  ["", "providers", 4],
  ["TRADE JOURNAL", "all", 1],
  ["trade journal", "providers", 0],
  ["journal  ", "all", 0], // blanks count
])('finds what mentions "%s" among the questions of "%s"', (query, category, count) => {
  // The cast is for the compiler only; "providers" still arrives as "providers".
  expect(visibleFaqs(query, category as "all")).toHaveLength(count);
});

it("finds guides by title and description", () => {
  expect(matchingGuides("")).toHaveLength(6);
  expect(matchingGuides("journal").map(({ title }) => title)).toEqual([
    "Signal Tracking Best Practices",
    "Using the Trade Journal",
  ]);
});
