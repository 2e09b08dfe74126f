import { queryOptions, useQuery } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest, containing, quoted } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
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
  ids: Iterable<string>;
  /** The status that was shown, where the change decides about it. */
  shown?: string;
  status: string;
  /** What the payer is told. */
  notice?: Notice;
  /** Said when several are done. */
  done?: string;
}

/** Changes one transaction after the other. The first that fails ends the run, and those behind it stay as they are. */
export const useUpdatePaymentTransaction = () =>
  useSingleMutation({
    mutationKey: ["payment-transactions", "change"],
    mutationFn: async ({ ids, shown, status, notice, done }: TransactionChange, { client }) => {
      for (const id of ids) {
        const seen = shown === undefined ? { id } : { id, status: shown };
        const changed = await decide("payment_transactions", seen, { status }, client);
        say("success", "Transaction updated");
        // The decision stands without its notice.
        if (notice && changed.user_id) await notify(changed.user_id, notice).catch(() => {});
      }
      if (done) say("success", done);
    },
    meta: { changes: ["payment_transactions"], failed: "Failed to update", reason: "after" },
  });
