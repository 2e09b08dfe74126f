import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays } from "~/admin/day-bounds";
import { readEach } from "~/admin/read-each";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { getBackendClient } from "~/core/backend/client";
import { allByKey, allFromNewest } from "~/core/backend/rows";
import { paidStatuses } from "../ledger-figures";
import { volumeByDay } from "../volume-by-day";

/** Each null where it couldn't be read. */
interface QueueRows {
  refunds: { status: string; amount_paid: number | null }[] | null;
  disputes: { status: string; priority: string }[] | null;
  recoveries: { status: string }[] | null;
  alerts: { status: string; risk_score: number }[] | null;
  payments: { status: string }[] | null;
}

export type PaymentAdminStats = ReturnType<typeof paymentAdminStats>;

/** From here on a fraud alert is a high risk to payments; the pages about fraud draw the line elsewhere. */
const highRisk = 70;

export function paymentAdminStats({ refunds, disputes, recoveries, alerts, payments }: QueueRows) {
  const asked = refunds && withStatus(refunds, "pending");
  return {
    refunds: asked && { pending: asked.length, amount: totalOf(asked, ({ amount_paid }) => amount_paid) },
    disputes: disputes && {
      open: withStatus(disputes, "open").length,
      highPriority: disputes.filter(({ priority }) => priority === "high").length,
    },
    recovery: recoveries && {
      pending: withStatus(recoveries, "pending").length,
      recovered: withStatus(recoveries, "recovered").length,
    },
    fraud: alerts && {
      new: withStatus(alerts, "new").length,
      highRisk: alerts.filter(({ risk_score }) => risk_score >= highRisk).length,
    },
    crypto: payments && {
      total: payments.length,
      pending: withStatus(payments, "pending").length,
      confirmed: withStatus(payments, "confirmed").length,
    },
  };
}

/** What waits for the payment staff; refunds as the page that lists them has them. */
export const hubFigures = queryOptions({
  queryKey: ["payment-admin-stats"],
  meta: { shows: ["refund_requests", "payment_disputes", "payment_recovery", "fraud_alerts", "crypto_payments"] },
  queryFn: async () => {
    const client = getBackendClient();
    return paymentAdminStats(
      await readEach({
        refunds: () => allByKey("id", () => client.from("refund_requests").select("id, status, amount_paid")),
        disputes: () => allByKey("id", () => client.from("payment_disputes").select("id, status, priority")),
        recoveries: () => allByKey("id", () => client.from("payment_recovery").select("id, status")),
        alerts: () => allByKey("id", () => client.from("fraud_alerts").select("id, status, risk_score")),
        payments: () => allByKey("id", () => client.from("crypto_payments").select("id, status")),
      }),
    );
  },
  refetchOnMount: "always",
});

/** Dollars a month by tier, as this page reckons; other pages have prices of their own. */
const hubMrrPrices: Record<string, number> = { free: 0, basic: 9.99, trader: 29.99, pro: 49.99, enterprise: 99.99 };

/** What the figure counts, since those of other pages are others. */
export const hubMrrNote = `Trader $${hubMrrPrices.trader}, Pro $${hubMrrPrices.pro}, Elite $0`;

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
        .in("status", paidStatuses)
        .gte("created_at", subDays(now, 30).toISOString()),
    );
    return volumeByDay(paid, lastDays(31, now));
  },
  refetchOnMount: "always",
});
