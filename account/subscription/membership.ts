import type { PlatformFeatures, SubscriptionTier } from "~/core/entitlements/platform-features";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";

export interface Membership {
  /** The one that was paid for last. */
  tier: SubscriptionTier;
  isExpired: boolean;
  /** What holds now. */
  currentTier: SubscriptionTier;
  paidUntil: string | null;
}

/** The free plan has no end: one that still stands in the profile was that of a plan before it. */
export function membershipOf({ subscriptionTier: tier, isExpired, expiry }: PlatformFeatures): Membership {
  const isPaid = tier !== "free";
  return {
    tier,
    isExpired: isExpired && isPaid,
    currentTier: isExpired ? "free" : tier,
    paidUntil: isPaid ? expiry : null,
  };
}

/** The signed-in user's plan as a query: who has paid is told about no free plan while it is read. */
export function useMembership() {
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  return { data: isLoading || error ? undefined : membershipOf(features), error, refetch };
}
