/*
 * Reads the signed-in user's membership and gives components its features along with a few flags
 * by tier. The row passes through `platformFeatures` before it is cached, so the cache holds
 * finished flags, and the expiry is judged at the time of the reading.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { platformFeatures } from "./platform-features";

async function readFeatures(userId: string) {
  const profiles = getBackendClient().from("profiles");
  const membership = profiles.select("subscription_tier, subscription_expiry, founders_locked_price");
  return platformFeatures(await oneOrNone(membership.eq("user_id", userId).maybeSingle()));
}

/**
 * The id in the key keeps one user's features apart from another's. Without an id, `skipToken`
 * keeps the query from running.
 */
export const featuresOf = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["platform-features", userId],
    meta: { shows: ["profiles"] },
    queryFn: userId ? () => readFeatures(userId) : skipToken,
  });

const free = platformFeatures(null);

/**
 * What the signed-in user's membership opens; the free set until it is known, and when it can't be read: then `error`
 * says why.
 */
export function usePlatformFeatures() {
  const { user } = useAuth();
  // `isLoadingError` is true only if the first reading failed. When a later one fails, the earlier
  // features stay and no error is passed on.
  const { data: features = free, isLoading, isLoadingError, error, refetch } = useQuery(featuresOf(user?.id));
  const { subscriptionTier: tier, isExpired } = features;
  // Each flag below includes the one before it: an elite member also counts as pro and trader. An
  // expired membership counts as none, though `tier` still names it.
  const isEliteUser = tier === "elite" && !isExpired;
  const isProUser = (tier === "pro" && !isExpired) || isEliteUser;
  const isTraderOrAbove = (tier === "trader" && !isExpired) || isProUser;
  return {
    features,
    isFreeUser: !isTraderOrAbove,
    isTraderOrAbove,
    isProUser,
    isEliteUser,
    isPlatformSubscribed: isTraderOrAbove,
    hasFullAccess: isProUser,
    canDiscoverProviders: true,
    isLoading,
    error: isLoadingError ? error : null,
    refetch,
  };
}
