/*
 * Checks how a stored tier and expiry become a membership, by sending profiles through
 * `platformFeatures` and `membershipOf` together.
 */
import { expect, it } from "vitest";
import { platformFeatures } from "~/core/entitlements/platform-features";
import { membershipOf } from "./membership";

// The far dates keep the rows independent of today. The last row has a past expiry beside "free",
// yet expects neither an end nor a date.
it.each([
  { tier: "elite", expiry: "2999-01-01", isExpired: false, currentTier: "elite", paidUntil: "2999-01-01" },
  { tier: "elite", expiry: "2020-01-01", isExpired: true, currentTier: "free", paidUntil: "2020-01-01" },
  { tier: "free", expiry: "2020-01-01", isExpired: false, currentTier: "free", paidUntil: null },
])("$tier until $expiry is the plan $currentTier, ended: $isExpired", ({ tier, expiry, ...membership }) => {
  const profile = { subscription_tier: tier, subscription_expiry: expiry, founders_locked_price: null };
  expect(membershipOf(platformFeatures(profile))).toEqual({ tier, ...membership });
});
