import { expect, it } from "vitest";
import { lastDays } from "~/admin/day-bounds";
import { paymentAdminStats, subscriptionStats } from "./hub/hub-reads";
import { transactionStats } from "./ledger-figures";
import { volumeByDay } from "./volume-by-day";

it("counts the whole ledger, but takes only “success” for one", () => {
  const sums = [
    { status: "completed", payments: 5, amount: 500 },
    { status: "success", payments: 3, amount: 90.5 },
    { status: "failed", payments: 2, amount: 9.5 },
  ];
  expect(transactionStats(sums)).toEqual({
    totalVolume: 600,
    successRate: 30,
    statusBreakdown: { success: 3, failed: 2, pending: 0, refunded: 0 },
    total: 10,
    successful: 8,
  });
  expect(transactionStats([])).toMatchObject({ totalVolume: 0, successRate: 0, total: 0 });
});

it("counts what waits, and sums and risks whatever became of them", () => {
  const stats = paymentAdminStats({
    refunds: [
      { status: "pending", refund_amount: 10 },
      { status: "completed", refund_amount: 5.5 },
      { status: "pending", refund_amount: null },
    ],
    disputes: [{ status: "closed", priority: "high" }],
    recoveries: [{ status: "recovered" }, { status: "retrying" }],
    alerts: [
      { status: "new", risk_score: 69 },
      { status: "resolved", risk_score: 70 },
    ],
    payments: [{ status: "pending" }, { status: "rejected" }],
  });
  expect(stats).toEqual({
    refunds: { pending: 2, totalAmount: 15.5 },
    disputes: { open: 0, highPriority: 1 },
    recovery: { pending: 0, recovered: 1 },
    fraud: { new: 1, highRisk: 1 },
    crypto: { total: 2, pending: 1, confirmed: 0 },
  });
});

it("prices memberships by tier, unknown ones at nothing", () => {
  const tiers = ["trader", null, "elite"].map((subscription_tier) => ({ subscription_tier }));
  expect(subscriptionStats(tiers)).toEqual({ mrr: 29.99 + 9.99, premiumUsers: 3 });
});

it("sums payments by the reader's calendar days, also over a change of the clock", () => {
  const days = lastDays(30, new Date(2027, 3, 10, 0, 30));
  expect(new Set(days.map((day) => day.toDateString())).size).toBe(30);
  const paid = (day: Date, amount: number) => ({ created_at: day.toISOString(), amount });
  const volumes = volumeByDay(
    [
      paid(new Date(2027, 3, 10, 0, 0), 1),
      paid(new Date(2027, 3, 9, 23, 59), 2),
      paid(new Date(2027, 2, 12), 4),
      paid(new Date(2027, 2, 11, 23, 59), 8),
    ],
    days,
  );
  expect(volumes.filter(({ volume }) => volume)).toMatchObject([
    { label: "Mar 12", volume: 4 },
    { label: "Apr 9", volume: 2 },
    { label: "Apr 10", volume: 1 },
  ]);
});
