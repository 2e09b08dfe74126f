/*
 * Reads the failed payments that need following up and searches them. The recovery table is asked
 * first, and the payment ledger only if that fails. Ledger rows are reshaped into recovery items,
 * so the page and its columns handle both alike.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest, rowsOf } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";

export type PaymentRecoveryItem = Tables<"payment_recovery">;

const queuedItems = (status: string): Promise<PaymentRecoveryItem[]> =>
  allFromNewest(() => {
    const rows = getBackendClient().from("payment_recovery").select("*");
    return status === "all" ? rows : rows.eq("status", status);
  });

async function failedPayments(): Promise<PaymentRecoveryItem[]> {
  // Only unsettled payments count. Ordering by `id` as well settles ties in `created_at`, so the
  // limit of 50 cuts at a definite place.
  const failed = await rowsOf(
    getBackendClient()
      .from("payment_transactions")
      .select("*")
      .match({ status: "failed", is_settled: false })
      .order("created_at", { ascending: false })
      .order("id")
      .limit(50),
  );
  // A missing or empty currency becomes "USD", as the amount column calls `toUpperCase` on it. A
  // `retry_count` of null becomes 0 attempts.
  return failed.map(({ currency, retry_count, updated_at, ...payment }) => ({
    ...payment,
    currency: currency || "USD",
    status: "pending",
    recovery_method: null,
    recovery_attempts: retry_count ?? 0,
    last_attempt_at: updated_at,
  }));
}

/**
 * Failed payments that are being followed up. If these can't be read, the newest failed payments of the ledger are
 * shown.
 */
export const recoveryQueue = (status: string) =>
  queryOptions({
    queryKey: ["admin-payment-recovery", status],
    meta: { shows: ["payment_recovery", "payment_transactions"] },
    // Only a failed read leads to the ledger; an empty queue is a valid answer and stays empty. If
    // the ledger can't be read either, the query fails.
    queryFn: () => queuedItems(status).catch(failedPayments),
    refetchOnMount: "always",
  });

/** Searches the identifiers, where capitals count, and the reasons, where they don't. */
export const searchItems = <Item extends Pick<PaymentRecoveryItem, "id" | "user_id" | "failure_reason">>(
  items: Item[],
  text: string,
): Item[] =>
  items.filter(
    ({ id, user_id, failure_reason }) => id.includes(text) || user_id?.includes(text) || mentions(text, failure_reason),
  );
