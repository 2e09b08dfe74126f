/*
 * Checks where each period begins and how the results add up, with signals placed just before, at
 * and after the boundaries.
 */
import { expect, it } from "vitest";
import { type EquityRange, equityCurve } from "./equity-curve";
import { testSignal } from "./test-signal";

/**
 * Months count from 0, so this is noon on March 31. The dates are in local time, like the labels
 * expected below.
 */
const now = new Date(2026, 2, 31, 12);
const publishedAt = (percent: number | null, ...date: [year: number, month: number, day: number, hour: number]) =>
  testSignal(percent, { created_at: new Date(...date).toISOString() });

/** The newest first, as they are read. */
const signals = [
  publishedAt(null, 2026, 2, 31, 9),
  publishedAt(0.2, 2026, 2, 30, 15),
  publishedAt(0.1, 2026, 2, 30, 9),
  publishedAt(-1, 2026, 2, 24, 12), // a week ago to the second
  publishedAt(2, 2026, 1, 28, 13), // a month before March 31 is February 28
  publishedAt(4, 2026, 1, 28, 12),
  publishedAt(8, 2025, 11, 31, 13),
  publishedAt(16, 2025, 11, 31, 11),
];

// The boundary itself is excluded: the -1 from exactly a week ago is missing in "1W", which leaves
// 0.1 and 0.1 + 0.2. In "1M" the 4 drops out for the same reason.
it.each<[EquityRange, values: number[]]>([
  ["1W", [0, 0.1, 0.3]],
  ["1M", [0, 2, 1, 1.1, 1.3]],
  ["3M", [0, 8, 12, 14, 13, 13.1, 13.3]],
  ["ALL", [0, 16, 24, 28, 30, 29, 29.1, 29.3]],
])("sums up what was published within %s", (range, values) => {
  const points = equityCurve(signals, range, now);
  expect(points.map(({ value }) => value)).toEqual(values);
  expect([points[0]?.label, points.at(-1)?.label]).toEqual(["Start", "Mar 30"]);
});

it("has no points while nothing has ended", () => {
  expect(equityCurve(signals.slice(0, 1), "ALL", now)).toEqual([]);
});
