/*
 * Checks how signals are counted by month, when the counting begins and how high the bars get.
 * Months are cut in local time, so the tests set `TZ` themselves, and it is put back after each
 * one.
 */
import { afterEach, expect, it, vi } from "vitest";
import { activityStart, barHeights, monthlyActivity } from "./monthly-activity";

afterEach(() => vi.unstubAllEnvs());

/**
 * The first time is 00:30 on February 1 in New York, just inside the month. The last lies in July
 * of the year before and must not be added to July 2026.
 */
const signals = ["2026-02-01T05:30:00Z", "2026-02-28T12:00:00Z", "2026-07-31T12:00:00Z", "2025-07-15T12:00:00Z"];

// In the second case it is already 01:00 on August 1 in Tokyo, so February drops out. In the third
// it is still 21:00 on February 28 in New York, so February is the latest month.
it.each([
  // Six months back from the 31st is no February day, and the 1st in UTC is the 31st before in New York.
  ["America/New_York", "2026-07-31T12:00:00Z", "Feb 2, Mar 0, Apr 0, May 0, Jun 0, Jul 1"],
  ["Asia/Tokyo", "2026-07-31T16:00:00Z", "Mar 0, Apr 0, May 0, Jun 0, Jul 1, Aug 0"],
  ["America/New_York", "2026-03-01T02:00:00Z", "Sep 0, Oct 0, Nov 0, Dec 0, Jan 0, Feb 2"],
])("counts the months of %s on %s", (zone, now, months) => {
  vi.stubEnv("TZ", zone);
  const activity = monthlyActivity(signals, new Date(now));
  expect(activity.map(({ label, count }) => `${label} ${count}`).join(", ")).toBe(months);
});

it("begins at the local midnight of the oldest month", () => {
  vi.stubEnv("TZ", "America/New_York");
  expect(activityStart(new Date("2026-07-31T12:00:00Z")).toISOString()).toBe("2026-02-01T05:00:00.000Z");
});

// With nothing but zeros the scale is 1, which avoids dividing by zero. Of 200 at most, 50 gives
// 25 percent, while 2 would give 1 and is raised to 3.
it.each([
  [
    [0, 0],
    [3, 3],
  ],
  [
    [1, 0],
    [100, 3],
  ],
  [
    [50, 200, 2],
    [25, 100, 3],
  ],
])("draws %j as bars of %j percent", (counts, heights) =>
  expect(barHeights(counts.map((count) => ({ month: "", label: "", count })))).toEqual(heights),
);
