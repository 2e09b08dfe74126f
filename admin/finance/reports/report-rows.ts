import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allFromNewest } from "~/core/backend/rows";
import { runningSubscriptions } from "../running-subscriptions";

export interface ReportRows {
  payments: { created_at: string; amount: number; status: string; payment_method: string | null }[];
  refunds: { created_at: string; refund_amount: number | null; status: string }[];
  disputes: { created_at: string; amount: number | null }[];
  /** To providers, running ones. */
  subscriptions: number;
}

/** The whole ledger, the newest rows first. */
export const reportRows = queryOptions({
  queryKey: ["financial-report"],
  meta: { shows: ["payment_transactions", "payment_refunds", "payment_disputes", "provider_subscriptions"] },
  queryFn: async (): Promise<ReportRows> => {
    const client = getBackendClient();
    const [payments, refunds, disputes, subscriptions] = await Promise.all([
      allFromNewest(() => client.from("payment_transactions").select("id, created_at, amount, status, payment_method")),
      allFromNewest(() => client.from("payment_refunds").select("id, created_at, refund_amount, status")),
      allFromNewest(() => client.from("payment_disputes").select("id, created_at, amount")),
      runningSubscriptions(),
    ]);
    return { payments, refunds, disputes, subscriptions };
  },
  refetchOnMount: "always",
  // Rows in their tens of thousands take long to compare.
  structuralSharing: false,
});
