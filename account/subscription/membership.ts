import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";

export interface Membership {
  /** The one that was paid for last. */
  tier: SubscriptionTier;
  isExpired: boolean;
  /** What holds now. */
  currentTier: SubscriptionTier;
}

/** The signed-in user's plan as a query: who has paid is told about no free plan while it is read. */
export function useMembership() {
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  const { subscriptionTier: tier, isExpired } = features;
  const data: Membership | undefined =
    isLoading || error ? undefined : { tier, isExpired, currentTier: isExpired ? "free" : tier };
  return { data, error, refetch };
}
