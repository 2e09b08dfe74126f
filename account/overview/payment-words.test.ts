/*
 * Checks which payments `comingTerms` keeps and in which order, from a shuffled list.
 */
import { expect, it } from "vitest";
import { comingTerms } from "./payment-words";

const payment = (plan: string, paid_until: string | null) => ({ plan, paid_until });

it("runs the dearest plan first, then whatever outlasts it", () => {
  const year = payment("Pro (Annual)", "2027-12-02");
  const month = payment("Elite", "2027-02-02");
  const payments = [
    payment("Trader", "2027-03-01"),
    payment("Pro", "2027-02-20"),
    year,
    payment("Elite", "2027-01-20"),
    month,
    payment("Trader", null),
    payment("stream_tip_1", null),
  ];
  // The shorter Elite, the shorter Pro and Trader all end before a plan that is at least as dear,
  // and a payment without an end date never counts.
  expect(comingTerms(payments, new Date("2027-01-10"))).toEqual([month, year]);
});
