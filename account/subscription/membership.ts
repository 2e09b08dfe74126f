import type { PlatformFeatures, SubscriptionTier } from "~/core/entitlements/platform-features";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";

export interface Membership {
  /** The plan that was paid for last, even if it has ended. */
  tier: SubscriptionTier;
  isExpired: boolean;
  /** The plan that holds now. */
  currentTier: SubscriptionTier;
  paidUntil: string | null;
}

/** The free plan has no end: an expiry that stands in the profile beside it belonged to an earlier plan. */
export function membershipOf({ subscriptionTier: tier, isExpired, expiry }: PlatformFeatures): Membership {
  const isPaid = tier !== "free";
  return {
    tier,
    isExpired: isExpired && isPaid,
    currentTier: isExpired ? "free" : tier,
    paidUntil: isPaid ? expiry : null,
  };
}

/**
 * The signed-in user's plan as a query. It has no data until the plan is read, so that nobody who has paid is shown the
 * free plan.
 */
export function useMembership() {
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  return { data: isLoading || error ? undefined : membershipOf(features), error, refetch };
}
