/*
 * Checks the text that stands in for a chart, with one series, with two, and with more points than
 * are read out one by one.
 */
import { expect, it } from "vitest";
import { type Series, seriesInWords } from "./series";

const month = (label: string, paid: number | string, refunded = 0) => ({ label, paid, refunded });
const paid: Series<ReturnType<typeof month>> = { key: "paid", name: "Paid", color: "buy" };
/**
 * Its own `write` goes before the chart's, so the 1 is read without a dollar sign.
 */
const refunded: typeof paid = { key: "refunded", name: "Refunded", color: "sell", write: String };

// In the last case `(at * 7) % 30` takes each value from 0 to 29 once, so no extreme is shared:
// day 17 gives 119, which leaves 29.
it.each([
  // Sums come from the backend as texts.
  [[month("Jan", "12.50"), month("Feb", 3)], [paid], "Jan $12.5, Feb $3."],
  [[month("Jan", 12, 1)], [paid, refunded], "Paid: Jan $12. Refunded: Jan 1."],
  [
    Array.from({ length: 30 }, (_, at) => month(`day ${at}`, (at * 7) % 30)),
    [paid],
    "Highest $29 (day 17), lowest $0 (day 0), last $23 (day 29).",
  ],
])("says what a chart shows", (points, series, words) =>
  expect(seriesInWords({ name: "Payments", points, series, write: (value) => `$${value}` })).toBe(words),
);
