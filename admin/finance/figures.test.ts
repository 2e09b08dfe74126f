import { expect, it } from "vitest";
import { lastDays } from "~/admin/day-bounds";
import { paymentAdminStats, subscriptionStats } from "./hub/hub-reads";
import { transactionStats } from "./ledger-figures";
import { volumeByDay } from "./volume-by-day";

it("counts the whole ledger, and as a success whatever was paid", () => {
  const sums = [
    { status: "completed", payments: 5, amount: 500 },
    { status: "success", payments: 3, amount: 90.5 },
    { status: "failed", payments: 2, amount: 9.5 },
  ];
  expect(transactionStats(sums)).toEqual({
    totalVolume: 600,
    successRate: 80,
    statusBreakdown: { success: 8, failed: 2, pending: 0, refunded: 0 },
    total: 10,
  });
  expect(transactionStats([])).toMatchObject({ totalVolume: 0, successRate: 0, total: 0 });
});

it("counts what waits, and risks whatever became of them; what couldn't be read hides nothing else", () => {
  const rows = {
    refunds: [
      { status: "pending", amount_paid: 10 },
      { status: "paid", amount_paid: 5.5 },
      { status: "pending", amount_paid: null },
    ],
    disputes: [{ status: "closed", priority: "high" }],
    recoveries: [{ status: "recovered" }, { status: "retrying" }],
    alerts: [
      { status: "new", risk_score: 69 },
      { status: "resolved", risk_score: 70 },
    ],
    payments: [{ status: "pending" }, { status: "rejected" }],
  };
  const stats = {
    refunds: { pending: 2, amount: 10 },
    disputes: { open: 0, highPriority: 1 },
    recovery: { pending: 0, recovered: 1 },
    fraud: { new: 1, highRisk: 1 },
    crypto: { total: 2, pending: 1, confirmed: 0 },
  };
  expect(paymentAdminStats(rows)).toEqual(stats);
  expect(paymentAdminStats({ ...rows, alerts: null })).toEqual({ ...stats, fraud: null });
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
