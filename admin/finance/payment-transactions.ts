import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { containing, quoted, rowsOf } from "~/core/backend/rows";
import type { PagedList } from "~/core/query/use-pages";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { counted } from "~/ui/format/counts";
import { paidStatuses } from "./ledger-figures";
import { type Notice, notify } from "./notices";
import { waitingFirst } from "./waiting-first";

/** One try to pay, as it stands in the ledger. The backend enters them; staff change how they stand. */
export type PaymentTransaction = Tables<"payment_transactions">;

/** The filters for the payments of the ledger. */
export interface LedgerChoice {
  /** "all" or one of them. */
  status: string;
  /** "all" or one of them. */
  method: string;
  /** Part of a reference or of a payer's name. */
  search: string;
  since?: string;
  until?: string;
  least?: number;
  most?: number;
}

export const findTransactions =
  ({ status, method, search, since, until, least, most }: LedgerChoice) =>
  () => {
    let rows = getBackendClient().from("payment_transactions").select("*", { count: "exact" });
    if (status !== "all") rows = rows.in("status", status === "success" ? paidStatuses : [status]);
    if (method !== "all") rows = rows.eq("payment_method", method);
    if (since) rows = rows.gte("created_at", since);
    if (until) rows = rows.lte("created_at", until);
    if (least !== undefined) rows = rows.gte("amount", least);
    if (most !== undefined) rows = rows.lte("amount", most);
    const pattern = quoted(containing(search));
    return search ? rows.or(`transaction_id.ilike.${pattern},user_name.ilike.${pattern}`) : rows;
  };

export const paymentTransactions = (choice: LedgerChoice): PagedList<PaymentTransaction> => ({
  queryKey: ["payment-transactions", choice],
  shows: ["payment_transactions"],
  read: waitingFirst(findTransactions(choice)),
});

interface TransactionChange {
  id: string;
  /** The status that staff saw. The change is refused if it is another one by now. */
  shown: string;
  status: string;
  /** What the payer is told. */
  notice: Notice;
}

const saidUpdated = () => say("success", "Transaction updated");

/** Decides a payment in the ledger that isn't a crypto transfer: those are decided on a page of their own. */
export const useUpdatePaymentTransaction = () =>
  useSingleMutation({
    mutationKey: ["payment-transactions", "change"],
    mutationFn: async ({ id, shown, status, notice }: TransactionChange, { client }) => {
      const { user_id } = await decide("payment_transactions", { id, status: shown }, { status }, client);
      saidUpdated();
      // When the notice can't be stored, the decision still stands.
      if (user_id) await notify(user_id, notice).catch(() => {});
    },
    meta: { changes: ["payment_transactions"], failed: "Failed to update", reason: "after" },
  });

interface TransactionChanges {
  ids: ReadonlySet<string>;
  status: string;
  /** What was done with them, in a word that the user reads. */
  done: string;
}

/**
 * Changes payments one after the other, whatever their status. The first that fails ends the run, and those behind it
 * stay as they are.
 */
export const useChangeTransactions = () =>
  useSingleMutation({
    mutationKey: ["payment-transactions", "change"],
    mutationFn: async ({ ids, status, done }: TransactionChanges) => {
      let waiting = 0;
      for (const id of ids) {
        const isDone = await rowsOf(getBackendClient().rpc("decide_transaction", { _id: id, _status: status }));
        if (!isDone) waiting++;
        saidUpdated();
      }
      say("success", `${done} ${ids.size} transactions`, {
        description: waiting > 0 ? `${counted(waiting, "refund")} still to be sent, in Refunds & Disputes.` : undefined,
      });
    },
    meta: {
      changes: ["payment_transactions", "crypto_payments", "provider_subscription_payments", "refund_requests"],
      failed: "Failed to update",
      reason: "after",
    },
  });
