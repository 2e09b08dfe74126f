import { lastDays, lastMonths } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { dateText } from "~/ui/format/dates";
import { isPaid } from "../ledger-figures";
import { type DayVolume, volumeByDay, volumeByMonth } from "../volume-by-day";
import type { ReportRows } from "./report-rows";

/** Dollars a month for each active subscription to a provider, whatever its price. */
export const subscriptionPrice = 29.99;

type Rows<Part extends "payments" | "refunds"> = NonNullable<ReportRows[Part]>;

export interface Sum {
  count: number;
  volume: number;
}

/** Each null where its rows couldn't be read; so are the figures that hang on them, and no others. */
export interface LedgerSums {
  payments: Sum | null;
  refunds: Sum | null;
  disputes: Sum | null;
}

const sumOf = (amounts: (number | null)[]): Sum => ({
  count: amounts.length,
  volume: totalOf(amounts, (amount) => amount),
});

const isCompleted = ({ status }: { status: string }) => status === "completed";

/** Payments and refunds count when they are completed, disputes always. */
export const ledgerSums = ({ payments, refunds, disputes }: Omit<ReportRows, "subscriptions">): LedgerSums => ({
  payments: payments && sumOf(payments.filter(isCompleted).map(({ amount }) => amount)),
  refunds: refunds && sumOf(refunds.filter(isCompleted).map(({ refund_amount }) => refund_amount)),
  disputes: disputes && sumOf(disputes.map(({ amount }) => amount)),
});

/** Completed payments. */
interface PaidVolumes {
  /** Of the last 30 days. */
  dailyRevenue: DayVolume[];
  /** In the order in which the newest payments used them. */
  methods: { name: string; value: number }[];
}

function paidVolumes(payments: Rows<"payments">, now: Date): PaidVolumes {
  const completed = payments.filter(isCompleted);
  const methods = new Map<string, number>();
  for (const { payment_method, amount } of completed) {
    const name = payment_method || "Unspecified";
    methods.set(name, (methods.get(name) ?? 0) + amount);
  }
  return {
    dailyRevenue: volumeByDay(completed, lastDays(30, now), "MMM dd"),
    methods: [...methods].map(([name, value]) => ({ name, value })),
  };
}

/** Of the last six months. Here a payment with "success" is revenue, too. */
function monthlySums(payments: Rows<"payments">, refunds: Rows<"refunds">, now: Date) {
  const months = lastMonths(6, now);
  const revenue = volumeByMonth(payments.filter(isPaid), months);
  const returned = volumeByMonth(
    refunds.filter(isCompleted).map(({ created_at, refund_amount }) => ({ created_at, amount: refund_amount })),
    months,
  );
  return months.map((month, at) => ({
    label: dateText(month, "MMM"),
    revenue: revenue[at] ?? 0,
    refunds: returned[at] ?? 0,
  }));
}

export interface FinancialReport extends LedgerSums {
  /** A month's worth of the running subscriptions to providers. */
  recurring: Sum | null;
  paid: PaidVolumes | null;
  months: ReturnType<typeof monthlySums> | null;
}

export const financialReport = (rows: ReportRows, now = new Date()): FinancialReport => {
  const { payments, refunds, subscriptions } = rows;
  return {
    ...ledgerSums(rows),
    recurring: subscriptions === null ? null : { count: subscriptions, volume: subscriptions * subscriptionPrice },
    paid: payments && paidVolumes(payments, now),
    months: payments && refunds && monthlySums(payments, refunds, now),
  };
};

/** Every payment, then every refund, whatever became of them. */
export const reportLines = (payments: Rows<"payments">, refunds: Rows<"refunds">): string[][] => {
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
