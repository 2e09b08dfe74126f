/*
 * Checks what a stored membership opens. A table runs tiers and expiries against a fixed time, and
 * a second test looks at the founders' rate alone.
 */
import { expect, it } from "vitest";
import { platformFeatures } from "./platform-features";

/**
 * Passed in as the current time, so that the results don't depend on the day of the run. The two
 * times below lie one second to either side.
 */
const now = new Date("2026-03-01T12:00:00Z");
const past = "2026-03-01T11:59:59Z";
const future = "2026-03-01T12:00:01Z";

// "Pro" with a capital counts as free, since tiers are compared exactly. The expired row keeps its
// name while its paid rights are gone.
it.each([
  { tier: null, expiry: null, name: "free", trader: false, pro: false, elite: false, expired: false },
  { tier: "Pro", expiry: null, name: "free", trader: false, pro: false, elite: false, expired: false },
  { tier: "trader", expiry: future, name: "trader", trader: true, pro: false, elite: false, expired: false },
  { tier: "pro", expiry: future, name: "pro", trader: true, pro: true, elite: false, expired: false },
  { tier: "pro", expiry: past, name: "pro", trader: false, pro: false, elite: false, expired: true },
  { tier: "elite", expiry: null, name: "elite", trader: true, pro: true, elite: true, expired: false },
])("tier $tier until $expiry opens what $name allows", ({ tier, expiry, name, trader, pro, elite, expired }) => {
  const profile = { subscription_tier: tier, subscription_expiry: expiry, founders_locked_price: null };
  expect(platformFeatures(profile, now)).toMatchObject({
    subscriptionTier: name,
    canFollowProviders: true,
    hasActionableFeed: trader,
    actionableFeedLimit: trader ? 999 : 2,
    canCopyTrade: pro,
    hasApiAccess: elite,
    isExpired: expired,
  });
});

it("keeps the founders' rate whatever the tier", () => {
  // A locked price of 0 is still a price; only null or a missing profile means that there is none.
  const profile = { subscription_tier: "free", subscription_expiry: null, founders_locked_price: 0 };
  expect(platformFeatures(profile).hasFoundersRate).toBe(true);
  expect(platformFeatures(null).hasFoundersRate).toBe(false);
});
