import { queryOptions, useQuery } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest, containing, quoted, rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { counted } from "~/ui/format/counts";
import { paidStatuses } from "./ledger-figures";
import { type Notice, notify } from "./notices";

/** One try to pay, as it stands in the ledger. The backend enters them; staff change how they stand. */
export type PaymentTransaction = Tables<"payment_transactions">;

interface LedgerChoice {
  /** "all" or one of them. */
  status: string;
  /** "all" or one of them. */
  paymentMethod: string;
  /** Part of a reference or of a payer's name. */
  search: string;
}

const paymentTransactions = ({ status, paymentMethod, search }: LedgerChoice) =>
  queryOptions({
    queryKey: ["payment-transactions", { status, paymentMethod, search }],
    meta: { shows: ["payment_transactions"] },
    // A further letter of the search ends the read for those before it.
    queryFn: ({ signal }) =>
      allFromNewest<PaymentTransaction>(() => {
        let rows = getBackendClient().from("payment_transactions").select("*");
        if (status !== "all") rows = rows.in("status", status === "success" ? paidStatuses : [status]);
        if (paymentMethod !== "all") rows = rows.eq("payment_method", paymentMethod);
        const pattern = quoted(containing(search));
        if (search) rows = rows.or(`transaction_id.ilike.${pattern},user_name.ilike.${pattern}`);
        return rows.abortSignal(signal);
      }),
    // Payments come in while staff are elsewhere in the console.
    refetchOnMount: "always",
    // Comparing a hundred thousand rows with those before them holds the page up for longer than drawing one page anew.
    structuralSharing: false,
  });

/** All that are chosen, the newest first. */
export const usePaymentTransactions = (choice: LedgerChoice) => useQuery(paymentTransactions(choice));

interface TransactionChange {
  id: string;
  /** The status that was shown: the change decides about it. */
  shown: string;
  status: string;
  /** What the payer is told. */
  notice: Notice;
}

const saidUpdated = () => say("success", "Transaction updated");

/** Decides a payment that came another way than those whose transfers staff look up. */
export const useUpdatePaymentTransaction = () =>
  useSingleMutation({
    mutationKey: ["payment-transactions", "change"],
    mutationFn: async ({ id, shown, status, notice }: TransactionChange, { client }) => {
      const { user_id } = await decide("payment_transactions", { id, status: shown }, { status }, client);
      saidUpdated();
      // The decision stands without its notice.
      if (user_id) await notify(user_id, notice).catch(() => {});
    },
    meta: { changes: ["payment_transactions"], failed: "Failed to update", reason: "after" },
  });

interface TransactionChanges {
  ids: ReadonlySet<string>;
  status: string;
  /** What was done with them, in a word. */
  done: string;
}

/** Changes one after the other, whatever their status. The first that fails ends the run, and those behind it stay as they are. */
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
