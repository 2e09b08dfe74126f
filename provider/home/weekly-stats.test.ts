/*
 * Checks weeklyStats on signals closed at chosen moments, and then the tiles that performanceTiles
 * makes of the result. The zone and the current time are both fixed, so the limits of days and
 * weeks don't depend on where or when the tests run.
 */
import { beforeAll, expect, it, vi } from "vitest";
import { performanceTiles } from "./performance-tiles";
import { type ClosedSignal, weeklyStats } from "./weekly-stats";

// Its clocks go forward on 8 March 2026: that day has 23 hours.
beforeAll(() => void vi.stubEnv("TZ", "America/New_York"));

const counts = { activeSignals: 4, activeSignalsDelta: 3, totalSubscribers: 1200, subscribersDelta: 2 };
/**
 * The day carries a time but no offset, so it is read as local time in New York and then stored in
 * UTC. "10T00:05" becomes 04:05 UTC on the same day.
 */
const closed = (day: string, pnl_percentage: number | null, result = "win"): ClosedSignal => ({
  result,
  pnl_percentage,
  closed_at: new Date(`2026-03-${day}`).toISOString(),
});
const statsOf = (...signals: ClosedSignal[]) => weeklyStats(counts, signals, new Date("2026-03-10T12:00"));

// Each return is a different power of two, so a sum tells which signals went into it: 63 is all of
// them but the 64.
it("sums up each calendar day, also around the one that the clocks cut short", () => {
  const { returnSparkline, return7d } = statsOf(
    closed("10T00:05", 1),
    closed("09T23:55", 2),
    closed("08T00:05", 4),
    closed("07T23:55", 8),
    closed("04T00:05", 16),
    // within the last seven days, but before the first of the days shown
    closed("03T13:00", 32),
    closed("03T11:00", 64),
  );
  // Oldest day first, from 4 to 10 March, with 0 for the two days on which nothing closed.
  expect(returnSparkline).toEqual([16, 0, 0, 8, 4, 2, 1]);
  expect(return7d).toBe(63);
});

it("compares two weeks, and sums without traces of decimal digits", () => {
  // Has no closing date, so it counts in the total, 1 win of 4, but in neither week: 1 of 2 in
  // this one and 0 of 1 in the one before.
  const never = { result: "loss", pnl_percentage: null, closed_at: null };
  expect(
    statsOf(closed("09T12:00", 0.3), closed("08T12:00", -0.1, "loss"), closed("02T12:00", -0.2, "loss"), never),
  ).toMatchObject({ totalClosed: 4, winRate: 25, totalReturn: 0, winRate7d: 50, winRatePrev7d: 0, return7d: 0.2 });
});

const provider = { win_rate: 61.5, followers_count: 2841 };
const tilesWith = (stats?: ReturnType<typeof statsOf>) =>
  performanceTiles({ provider, activeSignals: 4, stats }).map(({ value, hint, delta }) => [value, hint, delta?.value]);

it("shows the stored figures until the statistics have come, and no change", () => {
  expect(tilesWith()).toEqual([
    [4, "Currently live", undefined],
    [2841, "Active followers", undefined],
    ["61.5%", undefined, undefined],
    [undefined, "Cumulative P/L", undefined],
  ]);
});

// The subscribers now come from the counts, 1200, and no longer from the provider's stored 2841.
it("begins at 0 before the first signal has closed", () => {
  expect(tilesWith(statsOf()).map(([value]) => value)).toEqual([4, 1200, "0%", "+0.0%"]);
});

// In the first case the win rate goes from 0 to 100, and a return of 2.46 is shown as 2.5.
it.each([
  {
    name: "each change that there was",
    signals: [closed("09T12:00", 2.46), closed("02T12:00", -1, "loss")],
    changes: [3, 2, 100, 2.5],
  },
  {
    name: "none where nothing changed",
    signals: [closed("02T12:00", -1, "loss")],
    changes: [3, 2, undefined, undefined],
  },
  {
    name: "one too small for its digits as none",
    signals: [closed("09T12:00", 0.04, "loss")],
    changes: [3, 2, undefined, 0],
  },
])("shows $name", ({ signals, changes }) => {
  expect(tilesWith(statsOf(...signals)).map(([, , change]) => change)).toEqual(changes);
});
