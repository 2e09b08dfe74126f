import { planPrices } from "~/core/backend/plan-prices.gen";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { rightNow } from "~/ui/clock";

const tiers = ["elite", "pro", "trader"] as const;

/**
 * The plan that a payment is for; none for a tip. Payments that were entered by hand name it in other words, such as
 * "PRO annual".
 */
export const paidTier = (plan: string): (typeof tiers)[number] | undefined =>
  plan.startsWith("stream_tip_") ? undefined : tiers.find((tier) => new RegExp(`\\b${tier}\\b`, "i").test(plan));

interface RunningPlan {
  /** "free" for somebody who has no plan, or whose plan has ended. */
  currentTier: SubscriptionTier;
  /** Null for one without an end. */
  paidUntil: string | null;
}

/** Whether a payment that is confirmed now would leave its payer with the plan that runs, up to the same day. */
export function opensNothing(plan: string, { currentTier, paidUntil }: RunningPlan, now = rightNow()): boolean {
  const tier = paidTier(plan);
  if (!tier || currentTier === "free") return false;
  if (tier !== currentTier) return planPrices[tier].usd < planPrices[currentTier].usd;
  const end = new Date(now);
  end.setUTCMonth(end.getUTCMonth() + (/yearly|annual/i.test(plan) ? 12 : 1));
  end.setUTCHours(0, 0, 0, 0);
  return !paidUntil || new Date(paidUntil) >= end;
}
