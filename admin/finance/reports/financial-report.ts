import { lastDays, lastMonths } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { dateText } from "~/ui/format/dates";
import { type DayVolume, volumeByDay, volumeByMonth } from "../volume-by-day";
import type { ReportRows } from "./report-rows";

/** Dollars a month for each active subscription to a provider, whatever its price. */
const subscriptionPrice = 29.99;

interface Sum {
  count: number;
  volume: number;
}

export interface LedgerSums {
  payments: Sum;
  refunds: Sum;
  disputes: Sum;
}

const sumOf = (amounts: (number | null)[]): Sum => ({
  count: amounts.length,
  volume: totalOf(amounts, (amount) => amount),
});

const isCompleted = ({ status }: { status: string }) => status === "completed";

/** Payments and refunds count when they are completed, disputes always. */
export const ledgerSums = ({ payments, refunds, disputes }: Omit<ReportRows, "subscriptions">): LedgerSums => ({
  payments: sumOf(payments.filter(isCompleted).map(({ amount }) => amount)),
  refunds: sumOf(refunds.filter(isCompleted).map(({ refund_amount }) => refund_amount)),
  disputes: sumOf(disputes.map(({ amount }) => amount)),
});

export interface FinancialReport extends LedgerSums {
  subscriptions: number;
  monthlyRecurring: number;
  /** Of the last 30 days. */
  dailyRevenue: DayVolume[];
  /** In the order in which the newest payments used them. */
  methods: { name: string; value: number }[];
  /** Of the last six months. Here a payment with "success" is revenue, too. */
  months: { label: string; revenue: number; refunds: number }[];
}

export function financialReport(rows: ReportRows, now = new Date()): FinancialReport {
  const completed = rows.payments.filter(isCompleted);
  const methods = new Map<string, number>();
  for (const { payment_method, amount } of completed) {
    const name = payment_method || "Unspecified";
    methods.set(name, (methods.get(name) ?? 0) + amount);
  }
  const months = lastMonths(6, now);
  const revenue = volumeByMonth(
    rows.payments.filter((payment) => isCompleted(payment) || payment.status === "success"),
    months,
  );
  const refunds = volumeByMonth(
    rows.refunds.filter(isCompleted).map(({ created_at, refund_amount }) => ({ created_at, amount: refund_amount })),
    months,
  );
  return {
    ...ledgerSums(rows),
    subscriptions: rows.subscriptions,
    monthlyRecurring: rows.subscriptions * subscriptionPrice,
    dailyRevenue: volumeByDay(completed, lastDays(30, now), "MMM dd"),
    methods: [...methods].map(([name, value]) => ({ name, value })),
    months: months.map((month, at) => ({
      label: dateText(month, "MMM"),
      revenue: revenue[at] ?? 0,
      refunds: refunds[at] ?? 0,
    })),
  };
}

/** Every payment, then every refund, whatever became of them. */
export const reportLines = ({ payments, refunds }: ReportRows): string[][] => {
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
