/*
 * Checks the pure functions that turn grouped sums into the finance figures, with small hand-made
 * rows and no backend. One test covers the ledger's totals, one the queues of waiting work, and
 * one the monthly revenue with its growth, average and churn. Empty input is tested for the ledger
 * and the revenue, where the results have to be zeros.
 */
import { expect, it } from "vitest";
import { paymentAdminStats } from "./hub/hub-reads";
import { transactionStats } from "./ledger-figures";
import { averageOf, churnOf, recurringParts } from "./recurring-revenue";

it("counts the whole ledger, and as a success whatever was paid", () => {
  const sums = [
    { status: "completed", entries: 5, amount: 500 },
    { status: "success", entries: 3, amount: 90.5 },
    { status: "failed", entries: 2, amount: 9.5 },
  ];
  // Eight of ten entries have a paid status, hence 80 percent, while the volume also takes in the
  // failed 9.5.
  expect(transactionStats(sums)).toEqual({
    totalVolume: 600,
    successRate: 80,
    statusBreakdown: { success: 8, failed: 2, pending: 0, refunded: 0 },
    total: 10,
  });
  expect(transactionStats([])).toMatchObject({ totalVolume: 0, successRate: 0, total: 0 });
});

it("counts what waits, and risks whatever became of them", () => {
  const sum = (of_table: string, status: string, entries: number, amount = 0, part = "") => ({
    of_table,
    status,
    entries,
    amount,
    part,
    since: "",
  });
  // The amount 14 is 10 pending plus 4 approved, without the 5.5 already paid. The closed dispute
  // and the resolved alert still count as high.
  expect(
    paymentAdminStats([
      sum("refund_requests", "pending", 2, 10),
      sum("refund_requests", "approved", 1, 4),
      sum("refund_requests", "paid", 1, 5.5),
      sum("payment_disputes", "closed", 1, 0, "high"),
      sum("payment_recovery", "recovered", 1),
      sum("payment_recovery", "retrying", 1),
      sum("fraud_alerts", "new", 1),
      sum("fraud_alerts", "resolved", 1, 0, "high"),
      sum("crypto_payments", "pending", 1, 39),
      sum("crypto_payments", "pending", 1, 5, "tip"),
      sum("crypto_payments", "rejected", 1, 39),
    ]),
  ).toEqual({
    refunds: { open: 3, toSend: 1, amount: 14 },
    disputes: { open: 0, highPriority: 1 },
    recovery: { pending: 0, recovered: 1 },
    fraud: { new: 1, highRisk: 1 },
    crypto: { total: 3, pending: 2, confirmed: 0 },
  });
});

it("names the parts of what comes in each month, and compares it with what did before", () => {
  const source = (name: string, payers: number, amount: number, before: number) => ({
    source: name,
    payers,
    amount,
    before,
  });
  const revenue = recurringParts([
    source("trader", 2, 78, 39),
    source("providers", 1, 49, 49),
    source("pro", 1, 89, 0),
  ]);
  expect(revenue).toMatchObject({
    total: 216,
    memberships: { payers: 3, amount: 167 },
    subscriptions: { payers: 1, amount: 49 },
  });
  // The sources brought in 39 + 49 + 0 = 88 before, so growth is (216 - 88) / 88.
  expect(revenue.growth).toBeCloseTo(145.45);
  expect([averageOf(revenue), churnOf(revenue, 1)]).toEqual([72, 25]);
  const none = recurringParts([]);
  expect([none.total, none.growth, averageOf(none), churnOf(none, 1)]).toEqual([0, 0, 0, 0]);
});
