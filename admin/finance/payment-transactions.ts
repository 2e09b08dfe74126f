import { queryOptions, useMutation, useQuery } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables, TablesUpdate } from "~/core/backend/database.gen";
import { allFromNewest, containing, quoted } from "~/core/backend/rows";
import { financeKeys } from "./keys";

/** One try to pay, as it stands in the ledger. The backend enters them; staff change how they stand. */
export type PaymentTransaction = Tables<"payment_transactions">;

export interface LedgerChoice {
  /** "all" or one of them. */
  status: string;
  /** "all" or one of them. */
  paymentMethod: string;
  /** Part of a reference or of a payer's name. */
  search: string;
}

const paymentTransactions = ({ status, paymentMethod, search }: LedgerChoice) =>
  queryOptions({
    queryKey: [...financeKeys.ledger, { status, paymentMethod, search }],
    meta: { shows: ["payment_transactions"] },
    // A further letter of the search ends the read for those before it.
    queryFn: ({ signal }) =>
      allFromNewest<PaymentTransaction>(() => {
        let rows = getBackendClient().from("payment_transactions").select("*");
        if (status !== "all") rows = rows.eq("status", status);
        if (paymentMethod !== "all") rows = rows.eq("payment_method", paymentMethod);
        const pattern = quoted(containing(search));
        if (search) rows = rows.or(`transaction_id.ilike.${pattern},user_name.ilike.${pattern}`);
        return rows.abortSignal(signal);
      }),
    // Payments come in while staff are elsewhere in the console.
    refetchOnMount: "always",
  });

/** All that are chosen, the newest first. */
export const usePaymentTransactions = (choice: LedgerChoice) => useQuery(paymentTransactions(choice));

interface TransactionChange {
  id: string;
  /** The status that was shown, where the change is a decision about it. */
  shown?: string;
  changes: TablesUpdate<"payment_transactions">;
}

export const useUpdatePaymentTransaction = () =>
  useMutation({
    mutationFn: ({ id, shown, changes }: TransactionChange) =>
      decide("payment_transactions", shown === undefined ? { id } : { id, status: shown }, changes),
    meta: {
      changes: ["payment_transactions"],
      done: "Transaction updated",
      failed: "Failed to update",
      reason: "after",
    },
  });
