/*
 * Checks the plain functions behind the monitor: how typed filters become limits, how alerts are
 * grouped and counted, and what payers read. No ledger is asked; a filter over four payments in
 * memory does the search.
 */
import { expect, it } from "vitest";
import type { LedgerChoice } from "../payment-transactions";
import { alertCount, groupAlerts } from "./alert-transactions";
import { cryptoReceipt, transactionNotice } from "./payment-notices";
import { choiceOf, everything, type TransactionFilterState } from "./transaction-choice";

/**
 * Month 0 is January. The hour is local time, as in the limits that choiceOf makes, so the cases
 * don't hang on the time zone of the machine.
 */
const payment = (day: number, hour: number, amount: number) => ({
  created_at: new Date(2027, 0, day, hour).toISOString(),
  amount,
});
/**
 * 25 was paid exactly at the start of January 4 and -3 exactly at the start of January 5, so a
 * limit that is slightly off shows up. The amounts -3 and 0 tell a lowest amount of 0 from no
 * limit.
 */
const payments = [payment(5, 0, -3), payment(4, 23, 0), payment(4, 0, 25), payment(3, 12, 99.5)];

/**
 * ISO texts in UTC sort by time, and "9999" sorts after all of them. The default amounts lie
 * outside those of the payments, so an undefined limit removes nothing.
 */
const listed = ({ since = "", until = "9999", least = -9, most = 999 }: LedgerChoice) =>
  payments
    .filter(({ created_at, amount }) => created_at >= since && created_at <= until && amount >= least && amount <= most)
    .map(({ amount }) => amount);

// In the fourth case the days are reversed. They are swapped, so January 3 and 4 are both covered.
it.each<[Partial<TransactionFilterState>, amounts: number[]]>([
  [{}, [-3, 0, 25, 99.5]],
  [{ dateFrom: "2027-01-04" }, [0, 25]],
  [{ dateFrom: "2027-01-04", dateTo: "2027-01-05" }, [-3, 0, 25]],
  [{ dateFrom: "2027-01-04", dateTo: "2027-01-03" }, [0, 25, 99.5]],
  [{ dateTo: "2027-01-03" }, [99.5]],
  [{ minAmount: "0" }, [0, 25, 99.5]],
  [{ minAmount: "25", maxAmount: "99,5" }, [25, 99.5]],
  [{ maxAmount: "much" }, [-3, 0, 25, 99.5]],
])("lists what %o leaves", (filters, amounts) =>
  expect(listed(choiceOf({ ...everything, ...filters }))).toEqual(amounts),
);

it("lists two alerts of each kind, and whatever is only worth a look among the last", () => {
  const alert = (id: number, status: string, risk_level: string | null, risk_reason: string | null = null) => ({
    id,
    status,
    risk_level,
    risk_reason,
  });
  const alerts = [
    alert(1, "failed", "high"),
    alert(2, "failed", null, "Large amount"),
    alert(3, "failed", "low"),
    alert(4, "success", "medium"),
    alert(5, "pending", null, "Large amount"),
  ];
  const groups = groupAlerts(alerts);
  // Alert 3 failed too, but is the third of its kind and is cut off. Object.values follows the
  // order of the keys, so the order of the groups is checked as well.
  expect(Object.values(groups).map((group) => group.map(({ id }) => id))).toEqual([[1, 2], [1], [4, 5]]);
  // The groups hold five entries, but alert 1 stands in two of them.
  expect(alertCount(alerts)).toBe(4);
});

it("tells payers what was decided, and why when staff say so", () => {
  const transaction = { amount: 12.5, currency: null };
  // As a plain string this amount would read 1.2e-7, so the message has to write out its digits.
  const plan = { amount: 0.00000012, crypto_type: "BTC", plan: "Pro" };
  const messages = [
    transactionNotice("approve", transaction, "Checked"),
    transactionNotice("refund", transaction, ""),
    transactionNotice("reject", transaction, " "),
    transactionNotice("reject", transaction, "No such transfer"),
    cryptoReceipt(plan),
  ].map(({ message }) => message);
  expect(messages).toEqual([
    "Your payment of $12.50 USD has been confirmed. Thank you for your purchase!",
    "Your payment of $12.50 USD has been refunded.",
    "Your payment was rejected. Please contact support for assistance.",
    "Your payment was rejected. No such transfer",
    "Your payment of 0.00000012 BTC for Pro plan has been confirmed. Thank you for your purchase!",
  ]);
});
