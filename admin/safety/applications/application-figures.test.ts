/*
 * Checks the figures and the queue's advice against fixed rows and numbers.
 */
import { expect, it } from "vitest";
import { applicationFigures, queueInsight } from "./application-figures";

it("reckons with decided applications alone how long a decision takes", () => {
  // All rows are submitted at the same moment, so the review time alone sets the duration.
  const row = (status: string, reviewed_at: string | null) => ({
    status,
    submitted_at: "2027-06-01T12:00:00Z",
    reviewed_at,
  });
  const figures = applicationFigures([
    row("approved", "2027-06-04T11:00:00Z"),
    row("approved", null),
    row("rejected", "2027-06-06T12:00:00Z"),
    row("more_info", "2027-06-30T12:00:00Z"),
    row("pending", null),
  ]);
  // The durations are 2 days 23 hours, counted as 2, and 5 days: (2 + 5) / 2 = 3.5. The approved
  // row without a review time is processed, but left out of the average.
  expect(figures).toMatchObject({ processed: 3, moreInfo: 1, processingTime: 3.5 });
  expect(figures.approvalRate).toBeCloseTo(66.67, 1);
});

it.each([
  [0, "No pending applications. All caught up!"],
  [5, "5 applications in queue. Processing time is healthy."],
  [6, "6 applications awaiting review. Consider prioritizing the oldest submissions."],
])("says of %d pending applications what that means", (pending, text) => expect(queueInsight(pending)).toBe(text));
