import { queryOptions } from "@tanstack/react-query";
import { shareOf } from "~/admin/share-of";
import { totalOf } from "~/admin/total-of";
import { type MoneySum, sumMoney } from "./sum-money";

/** A payment that staff have marked as paid has the first status, one that the backend has marked the second. */
export const paidStatuses = ["success", "completed"];

export const isPaid = ({ status }: { status: string }): boolean => paidStatuses.includes(status);

interface TransactionStats {
  /** The sum of all payments, whatever became of them. */
  totalVolume: number;
  /** In percent. */
  successRate: number;
  statusBreakdown: Record<"success" | "failed" | "pending" | "refunded", number>;
  total: number;
}

type StatusSum = Pick<MoneySum, "status" | "entries" | "amount">;

export function transactionStats(sums: StatusSum[]): TransactionStats {
  const count = (...statuses: string[]) =>
    totalOf(sums, ({ status, entries }) => (statuses.includes(status) ? entries : 0));
  const total = totalOf(sums, ({ entries }) => entries);
  const success = count(...paidStatuses);
  return {
    totalVolume: totalOf(sums, ({ amount }) => amount),
    successRate: shareOf(success, total),
    statusBreakdown: { success, failed: count("failed"), pending: count("pending"), refunded: count("refunded") },
    total,
  };
}

/** The figures of the whole ledger. */
export const ledgerFigures = queryOptions({
  queryKey: ["transaction-stats"],
  meta: { shows: ["payment_transactions"] },
  queryFn: async () => transactionStats(await sumMoney(["payment_transactions"])),
  refetchOnMount: "always",
});
