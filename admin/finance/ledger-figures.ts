import { queryOptions } from "@tanstack/react-query";
import { shareOf } from "~/admin/share-of";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

/** The backend writes the second for what was paid, staff the first. */
export const paidStatuses = ["success", "completed"];

export const isPaid = ({ status }: { status: string }): boolean => paidStatuses.includes(status);

interface TransactionStats {
  /** Of all payments, whatever became of them. */
  totalVolume: number;
  /** In percent. */
  successRate: number;
  statusBreakdown: Record<"success" | "failed" | "pending" | "refunded", number>;
  total: number;
}

interface StatusSum {
  status: string;
  payments: number;
  amount: number;
}

export function transactionStats(sums: StatusSum[]): TransactionStats {
  const count = (...statuses: string[]) =>
    totalOf(sums, ({ status, payments }) => (statuses.includes(status) ? payments : 0));
  const total = totalOf(sums, ({ payments }) => payments);
  const success = count(...paidStatuses);
  return {
    totalVolume: totalOf(sums, ({ amount }) => amount),
    successRate: shareOf(success, total),
    statusBreakdown: { success, failed: count("failed"), pending: count("pending"), refunded: count("refunded") },
    total,
  };
}

/** Of the whole ledger. */
export const ledgerFigures = queryOptions({
  queryKey: ["transaction-stats"],
  meta: { shows: ["payment_transactions"] },
  queryFn: async () => transactionStats(await rowsOf(getBackendClient().rpc("ledger_by_status"))),
  refetchOnMount: "always",
});
