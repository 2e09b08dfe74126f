/*
 * Turns the ledger into the lines of a CSV export, header first. `readReportLines` fetches
 * payments and refunds, and `reportLines` formats them without touching the backend, which lets it
 * be tested with plain rows.
 */
import { getBackendClient } from "~/core/backend/client";
import { allFromNewest } from "~/core/backend/rows";
import { dateText } from "~/ui/format/dates";

interface ReportRows {
  payments: { created_at: string; amount: number; status: string; payment_method: string | null }[];
  refunds: { created_at: string; refund_amount: number | null; status: string }[];
}

/** Every payment, then every refund, whatever became of them. */
export const reportLines = ({ payments, refunds }: ReportRows): string[][] => {
  // The day in local time, in a form that also sorts correctly as text. Below, refunds get a minus
  // before their amount, 9 becoming "-9", and a dash for the method they don't have.
  const day = (time: string) => dateText(time, "yyyy-MM-dd");
  return [
    ["Date", "Type", "Amount", "Status", "Payment Method"],
    ...payments.map(({ created_at, amount, status, payment_method }) => [
      day(created_at),
      "Payment",
      String(amount),
      status,
      payment_method ?? "",
    ]),
    ...refunds.map(({ created_at, refund_amount, status }) => [
      day(created_at),
      "Refund",
      `-${refund_amount ?? 0}`,
      status,
      "-",
    ]),
  ];
};

/** The whole ledger, the newest rows first. */
export async function readReportLines(): Promise<string[][]> {
  const client = getBackendClient();
  // Both reads run side by side, and a failure of either rejects the whole, so no export is made
  // with one half missing.
  const [payments, refunds] = await Promise.all([
    allFromNewest(() => client.from("payment_transactions").select("id, created_at, amount, status, payment_method")),
    allFromNewest(() => client.from("payment_refunds").select("id, created_at, refund_amount, status")),
  ]);
  return reportLines({ payments, refunds });
}
