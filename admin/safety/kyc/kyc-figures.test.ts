/*
 * Checks the counts, the rate and the two measures of time against four submissions at a fixed
 * moment, then against none.
 */
import { expect, it } from "vitest";
import { kycFigures } from "./kyc-figures";
import type { KycSubmission } from "./kyc-reads";

const now = new Date("2027-06-15T12:00:00Z");

it("counts how long papers wait from when they were last handed in, and reviews in whole days", () => {
  const row = (status: KycSubmission["status"], updated_at: string, reviewed_at: string | null = null) => ({
    status,
    created_at: "2027-06-01T12:00:00Z",
    updated_at,
    reviewed_at,
  });
  // The reviews took 3.25 days, just under 2 and exactly 2. Cut to whole days that is 3, 1 and 2,
  // so 2 on average. Only the first pending row, 14 days old, is overdue.
  const figures = kycFigures(
    [
      row("pending", "2027-06-01T12:00:00Z"),
      row("pending", "2027-06-14T12:00:00Z", "2027-06-04T18:00:00Z"),
      row("approved", "2027-06-01T12:00:00Z", "2027-06-03T11:00:00Z"),
      row("rejected", "2027-06-01T12:00:00Z", "2027-06-03T12:00:00Z"),
    ],
    now,
  );
  expect(figures).toEqual({
    total: 4,
    pending: 2,
    approved: 1,
    rejected: 1,
    approvalRate: 50,
    processingTime: 2,
    overdue: 1,
  });
  expect(kycFigures([], now)).toMatchObject({ approvalRate: 0, processingTime: 0 });
});
