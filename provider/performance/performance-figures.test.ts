/*
 * Checks the summary figures and the chart bars worked out from closed signals. Both tables build
 * their signals with the helpers below, and the bars are tested against a fixed present, so the
 * ranges don't move with the clock.
 */
import { expect, it } from "vitest";
import { type PerformanceRange, type PerformanceSignal, performanceFigures, returnBars } from "./performance-figures";

const day = (
  date: string | null,
  pnl: number | null,
  result: PerformanceSignal["result"] = "win",
): PerformanceSignal => ({
  closed_at: date && `${date}T12:00:00Z`,
  pnl_percentage: pnl,
  result,
});
const losing = (date: string, pnl: number) => day(date, pnl, "loss");

// In closing order the second case runs 5, -3, -1: the fall from 5 to -3 is the drawdown of 8, and
// -1 the total. A loss before any gain is measured from 0.
it.each([
  ["nothing", [], { closed: 0, wins: 0, totalReturn: 0, maxDrawdown: 0, winRate: 0 }],
  [
    "a gain, a larger loss and a small gain, told in another order",
    [day("2026-03-03", 2), day("2026-03-01", 5), losing("2026-03-02", -8)],
    { closed: 3, wins: 2, totalReturn: -1, maxDrawdown: 8 },
  ],
  ["a loss before any gain", [losing("2026-03-01", -4), day("2026-03-02", 1)], { maxDrawdown: 4, winRate: 50 }],
  ["losses of unknown size", [day("2026-03-01", null, "loss")], { closed: 1, totalReturn: null, maxDrawdown: null }],
  ["gains alone, one of them unknown", [day("2026-03-01", 3), day("2026-03-02", null)], { maxDrawdown: 0 }],
])("sums up %s", (_, signals, figures) => {
  // Compares just the fields that a case names.
  expect(performanceFigures(signals)).toMatchObject(figures);
});

it.each<[PerformanceRange, [label: string, value: number][]]>([
  ["1M", [["Mar 1", 0.3]]],
  [
    "3M",
    [
      ["Jan 10", 0.6],
      ["Mar 1", 0.3],
    ],
  ],
  [
    "All",
    [
      ["-", 0.2],
      ["May 2, 2024", 0.2],
      ["Jan 10", 0.6],
      ["Mar 1", 0.3],
    ],
  ],
])("%s chooses bars, not what they count from", (range, bars) => {
  // In closing order the sum runs 0.2, 0.2, 0.6, 0.3. The signal without a profit adds nothing but
  // keeps its bar.
  const signals = [day("2026-01-10", 0.4), losing("2026-03-01", -0.3), day(null, 0.2), day("2024-05-02", null)];
  const shown = returnBars(signals, range, new Date("2026-03-15T12:00:00Z"));
  expect(shown.map(({ label, value }) => [label, value])).toEqual(bars);
});
