import { expect, it } from "vitest";
import { csvText } from "~/core/download-csv";
import { financialReport, reportLines } from "./financial-report";
import { periodUpTo, rowsWithin } from "./report-period";

const now = new Date(2027, 4, 31, 12);
const on = (month: number, day: number, hour = 12) => new Date(2027, month, day, hour).toISOString();
const payment = (amount: number, status: string, created_at = on(4, 31), payment_method: string | null = "crypto") => ({
  amount,
  status,
  created_at,
  payment_method,
});
const rows = {
  payments: [
    payment(40, "completed", on(4, 30, 23)),
    payment(7, "success"),
    payment(3, "failed"),
    payment(60, "completed", on(1, 28, 23), null),
  ],
  refunds: [
    { refund_amount: 25, status: "completed", created_at: on(2, 1, 0) },
    { refund_amount: 9, status: "pending", created_at: on(2, 1, 0) },
  ],
  disputes: [{ amount: 12.5, created_at: on(4, 31) }],
  subscriptions: 3,
};

it("adds up what is completed, and payments with “success” by month alone", () => {
  const report = financialReport(rows, now);
  expect(report).toMatchObject({
    payments: { count: 2, volume: 100 },
    refunds: { count: 1, volume: 25 },
    disputes: { count: 1, volume: 12.5 },
    paid: {
      methods: [
        { name: "crypto", value: 40 },
        { name: "Unspecified", value: 60 },
      ],
    },
  });
  expect(report.recurring?.volume).toBeCloseTo(89.97);
  expect(report.months?.map(({ label, revenue, refunds }) => [label, revenue, refunds])).toEqual([
    ["Dec", 0, 0],
    ["Jan", 0, 0],
    ["Feb", 60, 0],
    ["Mar", 0, 25],
    ["Apr", 0, 0],
    ["May", 47, 0],
  ]);
  expect(report.paid?.dailyRevenue).toHaveLength(30);
  expect(report.paid?.dailyRevenue.at(-2)).toMatchObject({ label: "May 30", volume: 40 });
});

it("leaves out what hangs on rows that couldn't be read, and nothing else", () => {
  const whole = financialReport(rows, now);
  expect(financialReport({ ...rows, refunds: null }, now)).toEqual({ ...whole, refunds: null, months: null });
  expect(financialReport({ ...rows, subscriptions: null }, now)).toEqual({ ...whole, recurring: null });
  const { payments, disputes } = rowsWithin({ ...rows, payments: null }, {});
  expect([payments, disputes]).toEqual([null, rows.disputes]);
});

it("exports every payment and refund", () =>
  expect(csvText(reportLines(rows.payments, rows.refunds)).split("\n")).toEqual([
    "Date,Type,Amount,Status,Payment Method",
    "2027-05-30,Payment,40,completed,crypto",
    "2027-05-31,Payment,7,success,crypto",
    "2027-05-31,Payment,3,failed,crypto",
    "2027-02-28,Payment,60,completed,",
    "2027-03-01,Refund,-25,completed,-",
    "2027-03-01,Refund,-9,pending,-",
  ]));

it.each([
  ["today", new Date(2027, 4, 31)],
  ["this_week", new Date(2027, 4, 30)],
  ["this_month", new Date(2027, 4, 1)],
  ["this_quarter", new Date(2027, 3, 1)],
  ["this_year", new Date(2027, 0, 1)],
] as const)("begins %s with its first day", (period, from) =>
  expect(periodUpTo(now, period)).toEqual({ from, to: now }),
);

it("takes both ends of a range whole, and lets one be open", () => {
  const amounts = (days: Parameters<typeof rowsWithin>[1]) =>
    rowsWithin(rows, days).payments?.map(({ amount }) => amount);
  expect(amounts({ from: new Date(2027, 1, 28, 23, 30), to: new Date(2027, 4, 30) })).toEqual([40, 60]);
  expect(amounts({ from: new Date(2027, 4, 31) })).toEqual([7, 3]);
  expect(amounts({})).toHaveLength(4);
});
