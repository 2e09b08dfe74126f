import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import type { PaymentTransaction } from "../payment-transactions";

/** The newest payments that failed or carry a risk. Those that a later payment has made up for are left out. */
export const alertTransactions = queryOptions({
  queryKey: ["alert-transactions"],
  meta: { shows: ["payment_transactions"] },
  queryFn: (): Promise<PaymentTransaction[]> =>
    rowsOf(
      getBackendClient()
        .from("payment_transactions")
        .select("*")
        .eq("is_settled", false)
        .or("status.eq.failed,risk_level.in.(high,medium)")
        .order("created_at", { ascending: false })
        .order("id")
        .limit(10),
    ),
  refetchOnMount: "always",
});

type Alert = Pick<PaymentTransaction, "status" | "risk_level" | "risk_reason">;

const isFailed = ({ status }: Alert) => status === "failed";
const isHighRisk = ({ risk_level }: Alert) => risk_level === "high";

/** A failed payment of high risk counts twice. */
export const alertCount = (alerts: Alert[]): number =>
  alerts.filter(isFailed).length + alerts.filter(isHighRisk).length;

/** The first two of each kind. Payments that are listed as failed or of high risk aren't listed for review as well. */
export function groupAlerts<Row extends Alert>(alerts: Row[]) {
  const isForReview = (row: Row) => row.risk_level === "medium" || (row.risk_reason?.includes("Large") ?? false);
  return {
    failed: alerts.filter(isFailed).slice(0, 2),
    highRisk: alerts.filter(isHighRisk).slice(0, 2),
    review: alerts.filter((row) => isForReview(row) && !isFailed(row) && !isHighRisk(row)).slice(0, 2),
  };
}
