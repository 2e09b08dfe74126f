/*
 * Pins down three rules of the reports: which entries the sums count, what the export writes, and
 * on which day each period begins. The sums and the export differ on purpose in these cases, as
 * the first leave out a "success" payment and a pending refund that the second lists.
 */
import { expect, it } from "vitest";
import { csvText } from "~/core/download-csv";
import { ledgerSums } from "./financial-report";
import { reportLines } from "./report-lines";
import { periodUpTo } from "./report-period";

/**
 * Monday, 31 May 2027, at noon, as months count from 0. The week therefore begins on Sunday the
 * 30th, and the quarter on 1 April: 4 - (4 % 3) = 3.
 */
const now = new Date(2027, 4, 31, 12);
/**
 * Built in local time and then written as UTC, like a stored timestamp.
 */
const on = (month: number, day: number, hour = 12) => new Date(2027, month, day, hour).toISOString();

it("adds up payments and refunds that are completed, and all disputes", () => {
  // `part` is the payment method in payments. The cast lets a test pass null where the type asks
  // for a string.
  const sum = (of_table: string, status: string, entries: number, amount: number, part: string | null = null) => ({
    of_table,
    status,
    entries,
    amount,
    part: part as string,
    since: "",
  });
  // Payments: 1 + 2 = 3 entries and 40 + 60 = 100, without the "success" one of 7. The pending
  // refund of 9 is left out, while the lost dispute of 12.5 counts.
  expect(
    ledgerSums([
      sum("payment_transactions", "completed", 1, 40, "crypto"),
      sum("payment_transactions", "completed", 2, 60),
      sum("payment_transactions", "success", 1, 7, "crypto"),
      sum("payment_refunds", "completed", 1, 25),
      sum("payment_refunds", "pending", 1, 9),
      sum("payment_disputes", "lost", 1, 12.5, "high"),
    ]),
  ).toEqual({
    payments: { count: 3, volume: 100 },
    refunds: { count: 1, volume: 25 },
    disputes: { count: 1, volume: 12.5 },
    methods: [
      { name: "crypto", value: 40 },
      { name: "Unspecified", value: 60 },
    ],
  });
});

it("exports every payment and refund", () => {
  const payments = [
    { amount: 7, status: "success", created_at: on(4, 31), payment_method: "crypto" },
    { amount: 60, status: "completed", created_at: on(1, 28, 23), payment_method: null },
  ];
  // Midnight on 1 March, next to a payment at 23:00 on 28 February: both must keep their local
  // day, which a date cut from the UTC text would miss in many time zones.
  const refunds = [{ refund_amount: 9, status: "pending", created_at: on(2, 1, 0) }];
  expect(csvText(reportLines({ payments, refunds })).split("\n")).toEqual([
    "Date,Type,Amount,Status,Payment Method",
    "2027-05-31,Payment,7,success,crypto",
    "2027-02-28,Payment,60,completed,",
    "2027-03-01,Refund,-9,pending,-",
  ]);
});

it.each([
  ["today", new Date(2027, 4, 31)],
  ["this_week", new Date(2027, 4, 30)],
  ["this_month", new Date(2027, 4, 1)],
  ["this_quarter", new Date(2027, 3, 1)],
  ["this_year", new Date(2027, 0, 1)],
] as const)("begins %s with its first day", (period, from) =>
  expect(periodUpTo(now, period)).toEqual({ from, to: now }),
);
