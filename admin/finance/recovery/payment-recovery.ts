import { type QueryClient, queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest, rowsOf } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";

export type PaymentRecoveryItem = Tables<"payment_recovery"> & {
  /** Where it stands: a payment that nobody looks after yet is only in the ledger. */
  table: "payment_recovery" | "payment_transactions";
};

async function queuedItems(status: string): Promise<PaymentRecoveryItem[]> {
  const items = await allFromNewest<Tables<"payment_recovery">>(() => {
    const rows = getBackendClient().from("payment_recovery").select("*");
    return status === "all" ? rows : rows.eq("status", status);
  });
  return items.map((item) => ({ ...item, table: "payment_recovery" }));
}

async function failedPayments(): Promise<PaymentRecoveryItem[]> {
  const failed = await rowsOf(
    getBackendClient()
      .from("payment_transactions")
      .select("*")
      .eq("status", "failed")
      .order("created_at", { ascending: false })
      .order("id")
      .limit(50),
  );
  return failed.map(({ id, user_id, amount, currency, retry_count, failure_reason, updated_at, created_at }) => ({
    id,
    user_id,
    amount,
    currency: currency || "USD",
    status: "pending",
    recovery_method: null,
    recovery_attempts: retry_count ?? 0,
    last_attempt_at: updated_at,
    failure_reason,
    created_at,
    table: "payment_transactions",
  }));
}

/** Payments that failed and are looked after. Where they can't be read, the newest that failed stand in for them. */
export const recoveryQueue = (status: string) =>
  queryOptions({
    queryKey: ["admin-payment-recovery", status],
    meta: { shows: ["payment_recovery", "payment_transactions"] },
    queryFn: () => queuedItems(status).catch(failedPayments),
    refetchOnMount: "always",
  });

/** Has the backend try to charge once more, unless the payment was recovered, or anything else, since it was shown. */
export async function retryPayment(item: PaymentRecoveryItem, client: QueryClient): Promise<void> {
  const { id, status } = item;
  const attempts = (item.recovery_attempts ?? 0) + 1;
  if (item.table === "payment_transactions") {
    await decide(item.table, { id, status: "failed" }, { status: "pending", retry_count: attempts }, client);
    return;
  }
  await decide(
    item.table,
    { id, status },
    {
      status: "retrying",
      recovery_attempts: attempts,
      last_attempt_at: new Date().toISOString(),
      recovery_method: "auto_retry",
    },
    client,
  );
}

/** By part of an identifier as it is written, or of a reason in any case. */
export const searchItems = <Item extends Pick<PaymentRecoveryItem, "id" | "user_id" | "failure_reason">>(
  items: Item[],
  text: string,
): Item[] =>
  items.filter(
    ({ id, user_id, failure_reason }) => id.includes(text) || user_id?.includes(text) || mentions(text, failure_reason),
  );
