/*
 * Checks the rounded shares that are made from the counts, also where the whole is 0.
 */
import { expect, it } from "vitest";
import { growthMetrics } from "./growth-metrics";

const none = {
  users: 0,
  new_users: 0,
  daily: 0,
  weekly: 0,
  churned: 0,
  onboarded: 0,
  leads: 0,
  referrals: 0,
  completed_referrals: 0,
};

// Churn is 2 of 3 + 2, so 40. One of 8 referrals is 12.5 and rounds up to 13.
it.each([
  [{ weekly: 3, churned: 2 }, { churnRate: 40 }],
  [{ weekly: 0, churned: 1 }, { churnRate: 0 }],
  [{ referrals: 8, completed_referrals: 1 }, { referralConvRate: 13 }],
  [
    { users: 3, onboarded: 2 },
    { onboardedShare: 67, referralConvRate: 0 },
  ],
])("makes shares of %o", (counts, shares) => expect(growthMetrics({ ...none, ...counts })).toMatchObject(shares));
