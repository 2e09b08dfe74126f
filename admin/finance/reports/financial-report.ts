/*
 * Reads sums from the ledger and shapes them into figures and chart series. `ledgerReport` asks
 * for totals of the three books in a range and passes them through `ledgerSums`; `reportCourse`
 * asks for sums by day and by month and lines them up with the calendar. Both are query options,
 * so components with the same key share one result.
 */
import { queryOptions } from "@tanstack/react-query";
import { endOf, lastDays, lastMonths, startOf } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import type { Table } from "~/core/backend/database.gen";
import { dateText } from "~/ui/format/dates";
import { paidStatuses } from "../ledger-figures";
import { type MoneySum, ofTable, sumMoney } from "../sum-money";
import { volumeByDay, volumesOf } from "../volume-by-day";
import type { Days } from "./report-period";

export interface Sum {
  count: number;
  volume: number;
}

const books: Table[] = ["payment_transactions", "payment_refunds", "payment_disputes"];

/**
 * Adds up groups of entries: `count` is the number of ledger entries behind them, not the number
 * of groups.
 */
const sumOf = (sums: MoneySum[]): Sum => ({
  count: totalOf(sums, ({ entries }) => entries),
  volume: totalOf(sums, ({ amount }) => amount),
});

/** Payments and refunds count when they are completed, disputes always. */
export function ledgerSums(sums: MoneySum[]) {
  const completed = (table: Table) => ofTable(sums, table).filter(({ status }) => status === "completed");
  // Kept in a variable because the total and `methods` must rest on the same payments, or the
  // shares of the methods wouldn't add up to the whole.
  const payments = completed("payment_transactions");
  return {
    payments: sumOf(payments),
    refunds: sumOf(completed("payment_refunds")),
    disputes: sumOf(ofTable(sums, "payment_disputes")),
    methods: payments.map(({ part, amount }) => ({ name: part || "Unspecified", value: amount })),
  };
}

export type LedgerSums = ReturnType<typeof ledgerSums>;

/** The sums of the books from the first to the last of the given days, or of all time. */
export function ledgerReport({ from, to }: Days = {}) {
  // A missing end stays undefined and leaves that side open. The key uses these bounds and not the
  // given days, since `to` may carry the current time and would otherwise make a new key as it
  // moves on.
  const [since, until] = [from && startOf(from), to && endOf(to)];
  return queryOptions({
    queryKey: ["financial-report", since?.getTime(), until?.getTime()],
    meta: { shows: books },
    queryFn: async () => ledgerSums(await sumMoney(books, { since, until })),
    refetchOnMount: "always",
  });
}

/**
 * The payments of the last 30 days, and those of six months beside their refunds. The monthly ones count "success" as
 * paid, too.
 */
export const reportCourse = queryOptions({
  queryKey: ["financial-report-course"],
  meta: { shows: ["payment_transactions", "payment_refunds"] },
  queryFn: async () => {
    // Worked out on each fetch, so a page left open past midnight gets the new days when it reads
    // again.
    const [days, months] = [lastDays(30), lastMonths(6)];
    // One volume per entry of `months`, in the same order, which is what lets the result below
    // pair them by index.
    const by = (table: Table, statuses: string[]) =>
      sumMoney([table], { by: "month", since: months[0], statuses }).then((sums) => volumesOf(sums, months));
    const [daily, revenue, refunds] = await Promise.all([
      sumMoney(["payment_transactions"], { by: "day", since: days[0], statuses: ["completed"] }),
      by("payment_transactions", paidStatuses),
      by("payment_refunds", ["completed"]),
    ]);
    // Revenue and refunds are matched to their month by position; a month without a value becomes
    // 0 and keeps its place in the chart.
    return {
      dailyRevenue: volumeByDay(daily, days, "MMM dd"),
      months: months.map((month, at) => ({
        label: dateText(month, "MMM"),
        revenue: revenue[at] ?? 0,
        refunds: refunds[at] ?? 0,
      })),
    };
  },
  refetchOnMount: "always",
});
