import { allFromNewest } from "~/core/backend/rows";
import { downloadCsv } from "~/core/download-csv";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { rightNow } from "~/ui/clock";
import { findTransactions, type LedgerChoice, type PaymentTransaction } from "../payment-transactions";

type CsvColumn = [key: keyof PaymentTransaction, head: string];

const csvColumns: CsvColumn[] = [
  ["transaction_id", "Transaction ID"],
  ["created_at", "Date"],
  ["user_name", "User"],
  ["amount", "Amount"],
  ["currency", "Currency"],
  ["status", "Status"],
  ["payment_method", "Method"],
  ["risk_level", "Risk Level"],
];

/** Writes the stored values as they are, into a file named after the day in UTC. */
export function exportTransactionsCsv(rows: PaymentTransaction[], name = "transactions", columns = csvColumns): void {
  if (rows.length === 0) return;
  downloadCsv(`${name}-${rightNow().toISOString().slice(0, 10)}.csv`, [
    columns.map(([, head]) => head),
    ...rows.map((row) => columns.map(([key]) => String(row[key] ?? ""))),
  ]);
  say("success", "Exported to CSV");
}

/** Exports all payments that the filters choose, not only those on the shown page. */
export const useTransactionExport = (choice: LedgerChoice) =>
  useSingleMutation({
    mutationKey: ["payment-transactions", "export"],
    mutationFn: async () => exportTransactionsCsv(await allFromNewest(findTransactions(choice))),
    meta: { changes: [], failed: "Failed to export" },
  });
