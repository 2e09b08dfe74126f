/*
 * Checks the arithmetic behind the earnings page: the balance and its rounding, the choice of tips
 * by period and the sums by stream. The functions ask for few columns, so the rows here are small
 * objects.
 */
import { describe, expect, it } from "vitest";
import { balanceOf, earningsByStream, plainDollars, tipsOf } from "./earnings";

/**
 * The cast lets text through where the type says number, as the backend may send it.
 */
const amounts = (...all: (number | string)[]) => all.map((amount) => ({ amount: amount as number }));

describe("the balance", () => {
  // Each case gives the tips, the payouts by status, the balance and its text. For 50.005 the
  // rounding reads "50.00500000e2" as 5000.5 and rounds it to 5001 cents. In the case after it,
  // 10.006 - 0.004 = 10.002 gives 10; rounding both amounts first would give 10.01.
  it.each([
    ["adds up to cents", amounts(10.1, 20.2), {}, 30.3, "$30.30"],
    ["rounds half a cent up, as the database does", amounts(50.005), {}, 50.01, "$50.01"],
    ["rounds once, at the end", amounts(10.006), { approved: 0.004 }, 10, "$10.00"],
    ["takes off what was paid or is being paid", amounts(100), { approved: 20, completed: 30 }, 50, "$50.00"],
    ["keeps the rest", amounts(100), { pending: 20, rejected: 30, failed: 40 }, 100, "$100.00"],
    ["falls below zero when a tip is taken back", [], { completed: 12.5 }, -12.5, "$-12.50"],
    ["counts what is no number as nothing", amounts("1500.25", "NaN"), {}, 1500.25, "$1500.25"],
  ])("%s", (_, tips, paid, available, text) => {
    const payouts = Object.entries(paid).map(([status, amount]) => ({ status, amount }));
    expect(balanceOf(tips, payouts).available).toBe(available);
    expect(plainDollars(available)).toBe(text);
  });
});

it("takes a tip into a period by the moment it was confirmed, else made", () => {
  // A fixed moment, handed to `tipsOf` in place of the clock.
  const now = new Date("2026-03-20T12:00:00Z");
  const tip = (confirmed_at: string | null, created_at = "2026-01-01T00:00:00Z") => ({ confirmed_at, created_at });
  const justIn = tip("2026-03-13T12:00:00.001Z");
  // Exactly seven days before `now`: the start itself is outside the period.
  const justOut = tip("2026-03-13T12:00:00Z");
  const unconfirmed = tip(null, "2026-03-19T00:00:00Z");
  // Made yesterday but confirmed weeks ago, so the confirmation decides and even 30 days leave it
  // out.
  const old = tip("2026-02-01T00:00:00Z", "2026-03-19T00:00:00Z");
  const tips = [justIn, justOut, unconfirmed, old];
  expect(tipsOf("7d", tips, now)).toEqual([justIn, unconfirmed]);
  expect(tipsOf("30d", tips, now)).toEqual([justIn, justOut, unconfirmed]);
  expect(tipsOf("all", tips, now)).toEqual(tips);
});

it("sums tips up by stream, the one with the newest first", () => {
  const tips = [
    { plan: "stream_tip_b", amount: 5 },
    { plan: "stream_tip_a", amount: 10 },
    { plan: "stream_tip_b", amount: 7 },
    { plan: "stream_tip_gone", amount: 1 },
  ];
  // Listed in the other order than the tips, to show that the result follows the tips.
  const streams = [
    { id: "a", title: "Monday" },
    { id: "b", title: "Tuesday" },
  ];
  expect(earningsByStream(tips, streams)).toEqual([
    { id: "b", title: "Tuesday", tips: 2, total: 12 },
    { id: "a", title: "Monday", tips: 1, total: 10 },
    { id: "gone", title: "Unknown Stream", tips: 1, total: 1 },
  ]);
});
