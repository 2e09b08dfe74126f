/*
 * Adds two referral programs to the sample data with a single insert: one that pays both sides in
 * percent, and an older one that is switched off and stops at five referrals per user.
 */
import type { Filling } from "./filling";

export async function addReferralPrograms({ ago, insert }: Filling) {
  await insert("referral_programs", [
    {
      name: "Friends of traders",
      description: "A tenth of the first payment for whoever brought the person.",
      referrer_reward_type: "percentage",
      referrer_reward_value: 10,
      referee_reward_type: "percentage",
      referee_reward_value: 10,
      created_at: ago(120),
    },
    {
      name: "Opening weeks",
      referrer_reward_type: "credits",
      referrer_reward_value: 20,
      referee_reward_type: "fixed",
      referee_reward_value: 10,
      max_referrals_per_user: 5,
      is_active: false,
      created_at: ago(230),
    },
  ]);
}
