import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { getBackendClient } from "~/core/backend/client";
import { allByKey, allFromNewest } from "~/core/backend/rows";
import { volumeByDay } from "../volume-by-day";

interface QueueRows {
  refunds: { status: string; refund_amount: number | null }[];
  disputes: { status: string; priority: string }[];
  recoveries: { status: string }[];
  alerts: { status: string; risk_score: number }[];
  payments: { status: string }[];
}

export type PaymentAdminStats = ReturnType<typeof paymentAdminStats>;

/** From here on a fraud alert is a high risk to payments; the pages about fraud draw the line elsewhere. */
const highRisk = 70;

export function paymentAdminStats({ refunds, disputes, recoveries, alerts, payments }: QueueRows) {
  return {
    refunds: {
      pending: withStatus(refunds, "pending").length,
      totalAmount: totalOf(refunds, ({ refund_amount }) => refund_amount),
    },
    disputes: {
      open: withStatus(disputes, "open").length,
      highPriority: disputes.filter(({ priority }) => priority === "high").length,
    },
    recovery: {
      pending: withStatus(recoveries, "pending").length,
      recovered: withStatus(recoveries, "recovered").length,
    },
    fraud: {
      new: withStatus(alerts, "new").length,
      highRisk: alerts.filter(({ risk_score }) => risk_score >= highRisk).length,
    },
    crypto: {
      total: payments.length,
      pending: withStatus(payments, "pending").length,
      confirmed: withStatus(payments, "confirmed").length,
    },
  };
}

/** What waits for the payment staff. */
export const hubFigures = queryOptions({
  queryKey: ["payment-admin-stats"],
  meta: { shows: ["payment_refunds", "payment_disputes", "payment_recovery", "fraud_alerts", "crypto_payments"] },
  queryFn: async () => {
    const client = getBackendClient();
    const [refunds, disputes, recoveries, alerts, payments] = await Promise.all([
      allByKey("id", () => client.from("payment_refunds").select("id, status, refund_amount")),
      allByKey("id", () => client.from("payment_disputes").select("id, status, priority")),
      allByKey("id", () => client.from("payment_recovery").select("id, status")),
      allByKey("id", () => client.from("fraud_alerts").select("id, status, risk_score")),
      allByKey("id", () => client.from("crypto_payments").select("id, status")),
    ]);
    return paymentAdminStats({ refunds, disputes, recoveries, alerts, payments });
  },
  refetchOnMount: "always",
});

/** Dollars a month by tier, as this page reckons; other pages have prices of their own. */
const hubMrrPrices: Record<string, number> = { free: 0, basic: 9.99, trader: 29.99, pro: 49.99, enterprise: 99.99 };

export function subscriptionStats(premium: { subscription_tier: string | null }[]) {
  const prices = premium.map(({ subscription_tier }) => hubMrrPrices[subscription_tier || "basic"] ?? 0);
  return { mrr: totalOf(prices, (price) => price), premiumUsers: premium.length };
}

export const hubMemberships = queryOptions({
  queryKey: ["subscription-stats"],
  meta: { shows: ["profiles"] },
  queryFn: async () =>
    subscriptionStats(
      await allByKey("id", () =>
        getBackendClient().from("profiles").select("id, subscription_tier").eq("is_premium", true),
      ),
    ),
  refetchOnMount: "always",
});

/** What was paid on each day since this time 30 days ago. */
export const revenueTrend = queryOptions({
  queryKey: ["revenue-trend-30d"],
  meta: { shows: ["payment_transactions"] },
  queryFn: async () => {
    const now = new Date();
    const paid = await allFromNewest(() =>
      getBackendClient()
        .from("payment_transactions")
        .select("id, created_at, amount")
        .in("status", ["success", "completed"])
        .gte("created_at", subDays(now, 30).toISOString()),
    );
    return volumeByDay(paid, lastDays(31, now));
  },
  refetchOnMount: "always",
});
