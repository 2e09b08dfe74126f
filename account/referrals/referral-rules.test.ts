/*
 * Checks the name given to a single referral and how a list of them adds up towards the first
 * milestone. Both tables build their rows through one helper, whose default is a completed
 * referral without a conversion date, so a case states only what differs from that. The activated
 * user ids are handed in as a plain set.
 */
import { expect, it } from "vitest";
import { type Referral, referralProgress, referralState } from "./referral-rules";

const referral = (at: number, changes: Partial<Referral> = {}): Referral => ({
  id: `r${at}`,
  referred_id: `u${at}`,
  status: "completed",
  created_at: "2027-01-01T00:00:00Z",
  converted_at: null,
  ...changes,
});

it.each([
  [0, 0, "10 more signups to reach your first milestone."],
  [9, 90, "1 more signup to reach your first milestone."],
  [12, 100, "Milestone reached"],
])("%i sign-ups are %i percent of the way", (count, percent, text) => {
  const referrals = Array.from({ length: count }, (_, at) => referral(at));
  // Must leave the count alone: with 9 completed referrals beside it, the progress stays at 90
  // percent.
  const pending = referral(99, { status: "pending" });
  const progress = referralProgress([...referrals, pending], new Set());
  expect(progress).toMatchObject({ signedUp: count, percent, activated: 0 });
  expect(progress.text).toContain(text);
});

// The row for "Activated" is pending too, which shows that activation outranks the status.
it.each<[string, Partial<Referral>]>([
  ["Pending", { status: "pending" }],
  ["Signed Up", {}],
  ["Signed Up", { status: "converted", converted_at: "2027-01-01T00:00:00Z" }],
  ["Activated", { referred_id: "active", status: "pending" }],
  ["Pending", { referred_id: null, status: "pending" }],
])("is called %s", (state, changes) => {
  expect(referralState(referral(1, changes), new Set(["active"]))).toBe(state);
});
