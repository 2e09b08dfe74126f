/*
 * Checks `moderationStats` with made-up rows and a fixed present, without any database. The cases
 * cover empty input, the counts and averages, and the borders of calendar days.
 */
import { expect, it } from "vitest";
import { type FlaggedItem, moderationStats } from "./moderation-stats";

const item = (created: Date, changes: Partial<FlaggedItem> = {}): FlaggedItem => ({
  created_at: created.toISOString(),
  reviewed_at: null,
  status: "pending",
  categories: ["spam"],
  severity: "high",
  content_type: "feed_post",
  ...changes,
});

/**
 * Half past midnight on 30 March by the local clock, since months count from 0. This early,
 * counting back in spans of 24 hours would put an item from the evening before on the wrong day.
 */
const now = new Date(2027, 2, 30, 0, 30);

it("has nothing but zeros without anything flagged", () => {
  const { dailyTrend, ...stats } = moderationStats([], [], now);
  // The zeros are filtered out, which leaves the three empty lists by category, severity and type.
  // A NaN from a division by 0 would be left too and fail the test.
  expect(Object.values(stats).filter((value) => value !== 0)).toEqual([[], [], []]);
  expect(dailyTrend.map(({ label, flagged }) => `${label}: ${flagged}`)).toEqual([
    ...Array.from({ length: 15 }, (_, at) => `Mar ${16 + at}: 0`),
  ]);
});

it("counts what was decided, and every category of an item", () => {
  const flagged = new Date(2027, 2, 20, 12);
  const later = (minutes: number) => new Date(flagged.getTime() + minutes * 60_000).toISOString();
  const stats = moderationStats(
    [
      item(flagged, { categories: ["toxic", "spam"] }),
      item(flagged, { status: "pending_review", severity: "low" }),
      item(flagged, { status: "approved" }), // several at once, which leaves no time of review
      item(flagged, { status: "rejected", reviewed_at: later(30), categories: [] }),
      item(flagged, { status: "rejected", reviewed_at: later(60), categories: ["other"] }),
    ],
    [
      { status: "approved", created_at: later(0), reviewed_at: later(90) },
      { status: "approved", created_at: later(0), reviewed_at: later(30) },
      { status: "approved", created_at: later(0), reviewed_at: later(60) },
      { status: "rejected", created_at: later(0), reviewed_at: later(60) },
      { status: "pending", created_at: later(0), reviewed_at: null },
    ],
    now,
  );
  // Two of five items are rejected, which makes 40 percent, and their reviews took 30 and 60
  // minutes, on average 45. The four decided appeals took 240 minutes together, so 1 hour each.
  // Three of these four were approved, 75 percent, and three against two rejections make 150.
  expect(stats).toMatchObject({
    totalFlagged: 5,
    pendingReview: 2,
    detectionRate: 40,
    avgReviewTime: 45,
    byCategory: [
      ["spam", 3],
      ["toxic", 1],
      ["other", 1],
    ],
    bySeverity: [
      ["high", 4],
      ["low", 1],
    ],
    totalAppeals: 5,
    pendingAppeals: 1,
    appealApprovalRate: 75,
    avgAppealReviewTime: 1,
    overturnRate: 150,
  });
  // One approved among three decided items; the two waiting ones do not count.
  expect(stats.falsePositiveRate).toBeCloseTo(33.3, 1);
});

it("counts an item on the day of the calendar on which it was flagged", () => {
  const { dailyTrend } = moderationStats(
    [
      item(new Date(2027, 2, 15, 23, 59)),
      item(new Date(2027, 2, 16)),
      // Where the clocks go forward this day has 23 hours, and the next one begins earlier than 24 hours after it.
      item(new Date(2027, 2, 28, 23, 59), { status: "rejected" }),
      item(new Date(2027, 2, 29, 0, 0)),
      item(now),
    ],
    [],
    now,
  );
  // The item of 15 March, one minute before the first day begins, is missing, while the one at
  // midnight on the 16th is in.
  expect(dailyTrend.filter(({ flagged }) => flagged > 0)).toEqual([
    { label: "Mar 16", flagged: 1, approved: 0, rejected: 0 },
    { label: "Mar 28", flagged: 1, approved: 0, rejected: 1 },
    { label: "Mar 29", flagged: 1, approved: 0, rejected: 0 },
    { label: "Mar 30", flagged: 1, approved: 0, rejected: 0 },
  ]);
});
