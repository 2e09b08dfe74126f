/*
 * Runs opensNothing against a fixed moment, so that the outcome doesn't depend on the day of the
 * test run.
 */
import { expect, it } from "vitest";
import { opensNothing } from "./plan-term";

/**
 * A month after January 31 is February 31, which rolls over to March 3, cut to midnight UTC. Hence
 * Pro until March 2, 23:59 still gains, and until March 3, 00:00 doesn't.
 */
const now = new Date("2027-01-31T12:00:00Z");

it.each([
  { paid: "Pro", currentTier: "free", paidUntil: null, isVain: false },
  { paid: "Pro", currentTier: "elite", paidUntil: "2027-02-01", isVain: true },
  { paid: "Elite", currentTier: "pro", paidUntil: null, isVain: false },
  { paid: "Pro", currentTier: "pro", paidUntil: "2027-03-02T23:59:00Z", isVain: false },
  { paid: "Pro", currentTier: "pro", paidUntil: "2027-03-03T00:00:00Z", isVain: true },
  { paid: "Pro", currentTier: "pro", paidUntil: null, isVain: true },
  { paid: "PRO annual", currentTier: "pro", paidUntil: "2027-06-01", isVain: false },
  { paid: "stream_tip_pro", currentTier: "elite", paidUntil: null, isVain: false },
] as const)(
  "$paid paid while $currentTier runs until $paidUntil is in vain: $isVain",
  ({ paid, isVain, ...running }) => {
    expect(opensNothing(paid, running, now)).toBe(isVain);
  },
);
