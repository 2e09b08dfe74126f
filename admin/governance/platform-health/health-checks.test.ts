/*
 * Pins down the status and wording of each health check at the edges of its thresholds, and the
 * score made from them. Each case overrides a few counts of a healthy baseline and looks at one
 * check by its position in the list, so reordering the checks breaks these cases.
 */
import { expect, it } from "vitest";
import { type HealthCounts, healthChecks, healthScore } from "./health-checks";

/**
 * Mails and reports sit one below their warning limits of 50 and 10, so the baseline also tests
 * the healthy side of those edges.
 */
const well: HealthCounts = {
  users: 1200,
  newUsers: 8,
  providers: 12,
  activeSignals: 0,
  failedPayments: 0,
  pendingMails: 49,
  pendingReports: 9,
};

it.each<[Partial<HealthCounts>, number, string, string]>([
  [{}, 0, "healthy", "1,200 total users, 8 new in last 7 days"],
  [{ newUsers: 0 }, 0, "warning", "1,200 total users, 0 new in last 7 days"],
  [{ users: null }, 0, "warning", "Couldn't be counted. Refresh to try again."],
  [{}, 1, "healthy", "12 providers, 0 active signals"],
  [{ providers: 0, activeSignals: 3 }, 1, "warning", "0 providers, 3 active signals"],
  [{}, 2, "healthy", "No failed payments in last 7 days"],
  [{ failedPayments: 4 }, 2, "warning", "4 failed payments in last 7 days"],
  [{ failedPayments: 5 }, 2, "critical", "5 failed payments in last 7 days"],
  [{ failedPayments: null }, 2, "warning", "Couldn't be counted. Refresh to try again."],
  [{}, 3, "healthy", "49 emails pending in queue"],
  [{ pendingMails: 50 }, 3, "warning", "50 emails pending in queue"],
  [{ pendingMails: 200 }, 3, "critical", "200 emails pending in queue"],
  [{ pendingReports: 10 }, 4, "warning", "10 pending content reports"],
  [{ pendingReports: 50 }, 4, "critical", "50 pending content reports"],
])("rates %j of check %d as %s: %s", (counts, check, status, detail) =>
  expect(healthChecks({ ...well, ...counts })[check]).toMatchObject({ status, detail }),
);

it("scores by how many checks are healthy", () => {
  expect(healthScore(healthChecks(well))).toBe(100);
  // No new users and an uncounted queue give two warnings, and 60 reports are critical. Two of
  // five checks stay healthy, hence 40.
  expect(healthScore(healthChecks({ ...well, newUsers: 0, pendingMails: null, pendingReports: 60 }))).toBe(40);
});
