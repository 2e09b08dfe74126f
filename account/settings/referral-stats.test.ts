/*
 * Checks the referral figures: sums that plain floating-point addition would get slightly wrong,
 * rewards that are null, and which status counts as converted.
 */
import { expect, it } from "vitest";
import { referralStats } from "./referral-stats";

it.each([
  { rewards: [], earnings: 0 },
  { rewards: [3.9, 8.9], earnings: 12.8 },
  { rewards: [8.9, 8.9, 8.9], earnings: 26.7 },
  { rewards: [null, 0.1, 0.2, 0.0000001], earnings: 0.3000001 },
])("adds $rewards up to $earnings", ({ rewards, earnings }) => {
  expect(referralStats(rewards.map((reward_amount) => ({ status: "pending", reward_amount })))).toMatchObject({
    total: rewards.length,
    converted: 0,
    earnings,
  });
});

// Only the first of the three statuses counts, but all three rewards do: 3.3, where plain addition
// gives 3.3000000000000003.
it("counts as converted what the backend calls so, and adds every reward", () => {
  const referrals = ["converted", "completed", "pending"].map((status) => ({ status, reward_amount: 1.1 }));
  expect(referralStats(referrals)).toEqual({ total: 3, converted: 1, earnings: 3.3 });
});
