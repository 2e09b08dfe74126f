/*
 * Supplies the payment dashboard with its queue figures and its daily revenue. Both reads have
 * sumMoney fetch grouped sums; paymentAdminStats then folds the queue sums into one object, and
 * volumeByDay spreads the paid sums over the days of the chart.
 */
import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import type { Table } from "~/core/backend/database.gen";
import { rightNow } from "~/ui/clock";
import { paidStatuses } from "../ledger-figures";
import { entriesOf, type MoneySum, ofTable, sumMoney } from "../sum-money";
import { volumeByDay } from "../volume-by-day";

export type PaymentAdminStats = ReturnType<typeof paymentAdminStats>;

export function paymentAdminStats(sums: MoneySum[]) {
  // Adds up the entries of the matching groups, not the number of groups: one sum with two entries
  // counts as two.
  const count = (table: Table, status: string) => entriesOf(withStatus(ofTable(sums, table), status));
  // Looks at the part and not at the status, so closed disputes and resolved alerts still count.
  const high = (table: Table) => entriesOf(ofTable(sums, table).filter(({ part }) => part === "high"));
  const refunds = ofTable(sums, "refund_requests");
  // Refunds that are to be decided, or are approved and still to be sent.
  const open = [...withStatus(refunds, "pending"), ...withStatus(refunds, "approved")];
  return {
    refunds: {
      open: entriesOf(open),
      toSend: count("refund_requests", "approved"),
      amount: totalOf(open, ({ amount }) => amount),
    },
    disputes: { open: count("payment_disputes", "open"), highPriority: high("payment_disputes") },
    recovery: { pending: count("payment_recovery", "pending"), recovered: count("payment_recovery", "recovered") },
    fraud: { new: count("fraud_alerts", "new"), highRisk: high("fraud_alerts") },
    crypto: {
      total: entriesOf(ofTable(sums, "crypto_payments")),
      pending: count("crypto_payments", "pending"),
      confirmed: count("crypto_payments", "confirmed"),
    },
  };
}

/**
 * Serves both as the tables to sum and as those the query declares it shows, which keeps the two
 * in step.
 */
const queues: Table[] = ["refund_requests", "payment_disputes", "payment_recovery", "fraud_alerts", "crypto_payments"];

/** What waits for the payment staff. Refunds are counted as on the page that lists them. */
export const hubFigures = queryOptions({
  queryKey: ["payment-admin-stats"],
  meta: { shows: queues },
  queryFn: async () => paymentAdminStats(await sumMoney(queues)),
  refetchOnMount: "always",
});

/** What was paid on each day since this time 30 days ago. */
export const revenueTrend = queryOptions({
  queryKey: ["revenue-trend-30d"],
  meta: { shows: ["payment_transactions"] },
  queryFn: async () => {
    // Read once, so that the start of the sums and the days of the chart rest on the same moment.
    const now = rightNow();
    const paid = await sumMoney(["payment_transactions"], {
      by: "day",
      since: subDays(now, 30),
      statuses: paidStatuses,
    });
    // Thirty days back from an afternoon touches 31 dates: from 1 March, 15:00, to 31 March,
    // 15:00. The first day is therefore counted in part.
    return volumeByDay(paid, lastDays(31, now));
  },
  refetchOnMount: "always",
});
