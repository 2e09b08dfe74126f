/*
 * Pins down the three figures made from closed signals: the sums for the month and for all time,
 * the running total, and the win rate by asset class. The signals come from `closed`, which fills
 * in a forex win unless told otherwise, so a case names just what it is about.
 */
import { describe, expect, it } from "vitest";
import { buildCumulativePnl, type ClosedSignal, computeWinRateByAsset, summarizeProviderPnl } from "./track-record";

const closed = (pnl: number | null, closed_at: string | null, more: Partial<ClosedSignal> = {}): ClosedSignal => ({
  pnl_percentage: pnl,
  closed_at,
  asset_type: "forex",
  result: "win",
  ...more,
});

describe("summarizeProviderPnl", () => {
  const now = new Date(2026, 2, 15);
  const monthStart = new Date(2026, 2, 1);
  // One millisecond before the month begins. Both dates are built in local time, so the boundary
  // holds in whatever zone the tests run.
  const before = new Date(monthStart.getTime() - 1).toISOString();

  // In floating point 0.3 - 0.1 - 0.2 leaves a tiny remainder instead of 0, which the third case
  // must not show. In the last one the signal without a closing time counts for all time only: 5 -
  // 2 + 1 = 4, but 5 for the month.
  it.each([
    ["nothing closed", [], { thisMonthPnl: 0, allTimePnl: 0, hasData: false }],
    ["no result in percent", [closed(null, before)], { thisMonthPnl: 0, allTimePnl: null, hasData: true }],
    [
      "wins and losses that make up for each other",
      [0.3, -0.1, -0.2].map((pnl) => closed(pnl, before)),
      { thisMonthPnl: 0, allTimePnl: 0, hasData: true },
    ],
    [
      "the month's first moment, the one before, and an unknown one",
      [closed(5, monthStart.toISOString()), closed(-2, before), closed(1, null)],
      { thisMonthPnl: 5, allTimePnl: 4, hasData: true },
    ],
  ])("sums up %s", (_, signals, summary) => {
    expect(summarizeProviderPnl(signals, now)).toEqual(summary);
  });
});

it("adds results in the order in which they closed, and rounds only what it shows", () => {
  const signals = [
    closed(0.004, "2026-03-07T12:00:00Z"),
    closed(0.004, "2026-03-05T12:00:00+00:00"),
    closed(null, "2026-03-05T12:00:00Z"),
    closed(9, null),
    closed(-3, "2026-03-09T12:00:00Z"),
  ];
  // The running total is 0.004, then 0.008, then -2.992, shown as 0, 0.01 and -2.99. Rounding
  // before adding would lose both small gains. Signals without a result or a closing time give no
  // point.
  expect(buildCumulativePnl(signals)).toEqual([
    { day: "Mar 5", pnl: 0 },
    { day: "Mar 7", pnl: 0.01 },
    { day: "Mar 9", pnl: -2.99 },
  ]);
  expect(buildCumulativePnl([closed(null, null)])).toEqual([{ day: "No data", pnl: 0 }]);
});

it("puts the most traded asset class first and leaves out none", () => {
  const one = (asset_type: string | null, result: string | null) => closed(1, null, { asset_type, result });
  const signals = [
    one(null, "win"),
    one("indices", "win"),
    one("indices", "loss"),
    one("indices", "break_even"),
    one("crypto", "loss"),
    one("stocks", null),
  ];
  // A break-even counts as traded but not as won, so indices have 1 win in 3, or 33 percent. The
  // stocks signal has no result and is not counted. Classes with equal totals keep the table's
  // order, in which "Other" comes after the known ones.
  expect(computeWinRateByAsset(signals).map(({ asset, rate, total }) => [asset, total, Math.round(rate)])).toEqual([
    ["indices", 3, 33],
    ["crypto", 1, 0],
    ["Other", 1, 100],
    ["forex", 0, 0],
    ["stocks", 0, 0],
    ["commodities", 0, 0],
  ]);
});
