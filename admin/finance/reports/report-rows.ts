/*
 * Defines a query that reads the rows of three books together with a count of subscriptions. The
 * four reads go through `readEach` as separate functions, so that each can fail by itself.
 */
import { queryOptions } from "@tanstack/react-query";
import { readEach } from "~/admin/read-each";
import { getBackendClient } from "~/core/backend/client";
import { allFromNewest } from "~/core/backend/rows";
import { runningSubscriptions } from "../running-subscriptions";

/** Each null where it couldn't be read. */
export interface ReportRows {
  /**
   * Null isn't the same as an empty list, which means that the book was read and holds nothing.
   */
  payments: { created_at: string; amount: number; status: string; payment_method: string | null }[] | null;
  /**
   * Null in two places: for the list when it couldn't be read, and for the amount of a single
   * refund that has none.
   */
  refunds: { created_at: string; refund_amount: number | null; status: string }[] | null;
  disputes: { created_at: string; amount: number | null }[] | null;
  /** To providers, running ones. */
  subscriptions: number | null;
}

/** The whole ledger, the newest rows first. */
export const reportRows = queryOptions({
  queryKey: ["financial-report"],
  meta: { shows: ["payment_transactions", "payment_refunds", "payment_disputes", "provider_subscriptions"] },
  queryFn: (): Promise<ReportRows> => {
    const client = getBackendClient();
    // Unlike `Promise.all`, where one rejection would lose the other results, too.
    return readEach({
      payments: () =>
        allFromNewest(() =>
          client.from("payment_transactions").select("id, created_at, amount, status, payment_method"),
        ),
      refunds: () =>
        allFromNewest(() => client.from("payment_refunds").select("id, created_at, refund_amount, status")),
      disputes: () => allFromNewest(() => client.from("payment_disputes").select("id, created_at, amount")),
      subscriptions: () => runningSubscriptions(),
    });
  },
  refetchOnMount: "always",
  // Rows in their tens of thousands take long to compare.
  structuralSharing: false,
});
