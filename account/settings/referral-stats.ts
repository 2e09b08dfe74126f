import { decimalsOf } from "~/ui/format/prices";

interface Referral {
  status: string;
  reward_amount: number | null;
}

/** Adds whole units of the finest amount, since adding 8.9 three times gives 26.700000000000003. */
function exactSum(amounts: number[]): number {
  const unit = 10 ** amounts.reduce((most, amount) => Math.max(most, decimalsOf(amount)), 0);
  return amounts.reduce((sum, amount) => sum + Math.round(amount * unit), 0) / unit;
}

/** What came of the people whom the user has invited. Every reward counts, whatever became of its referral. */
export const referralStats = (referrals: Referral[]) => ({
  total: referrals.length,
  converted: referrals.filter(({ status }) => status === "converted").length,
  earnings: exactSum(referrals.map(({ reward_amount }) => Number(reward_amount) || 0)),
});
