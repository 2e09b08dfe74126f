/*
 * Lets components follow and unfollow providers and tells them how many the user follows. Each
 * write is a mutation whose `meta` names the changed table and the messages for the user. The
 * count names the same table under `shows`, which is how it gets refreshed after a write.
 */
import { queryOptions, skipToken, useMutation, useQuery } from "@tanstack/react-query";
import { logAnalyticsEvent } from "~/core/analytics";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly, oneOrNone } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { markPushEngagement } from "~/core/web-push/mark-push-engagement";
import { followProvider, unfollowProvider } from "./follow-writes";

/**
 * Without a user `skipToken` keeps the query from running, and the hook falls back to 0.
 */
const followedCount = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["followed-providers-count", userId],
    meta: { shows: ["provider_followers"] },
    queryFn: userId
      ? () => countOf(getBackendClient().from("provider_followers").select("*", countOnly).eq("user_id", userId))
      : skipToken,
  });

/**
 * Follows are stored by provider, not by user, so the owner's provider is looked up first. A
 * lookup that fails ends in the same error as a user without a provider.
 */
async function followOwner(userId: string, ownerId: string): Promise<void> {
  const providers = getBackendClient().from("providers").select("id").eq("user_id", ownerId);
  const provider = await oneOrNone(providers.maybeSingle()).catch(() => null);
  if (!provider) throw new Error("This user does not have a provider profile");
  await followProvider(userId, provider.id);
}

const log = (event: string, providerId: string) => logAnalyticsEvent("engagement", event, { provider_id: providerId });

/** Follows and unfollows for the signed-in user. Pages read by themselves whether the user follows somebody. */
export function useFollowProvider() {
  const userId = useAuth().user?.id;
  const { data: followed = 0 } = useQuery(followedCount(userId));

  // Called inside the async mutation functions, so its error becomes a failed mutation with a
  // message to the user instead of an exception in the click handler.
  const signedIn = (to: "follow" | "unfollow"): string => {
    if (!userId) throw new Error(`Must be logged in to ${to}`);
    return userId;
  };
  const follow = useMutation({
    mutationFn: async (providerId: string) => followProvider(signedIn("follow"), providerId),
    // Runs only after the write has succeeded, so a duplicate follow is neither logged nor counted
    // as engagement.
    onSuccess: (_, providerId) => {
      log("provider_followed", providerId);
      markPushEngagement();
    },
    meta: {
      changes: ["provider_followers"],
      done: "Successfully followed provider",
      failed: "Failed to follow provider",
    },
  });
  const unfollow = useMutation({
    mutationFn: async (providerId: string) => unfollowProvider(signedIn("unfollow"), providerId),
    onSuccess: (_, providerId) => log("provider_unfollowed", providerId),
    meta: {
      changes: ["provider_followers"],
      done: "Successfully unfollowed provider",
      failed: "Failed to unfollow provider",
    },
  });
  // Takes a user's identifier where `follow` takes a provider's. It logs no event and marks no
  // engagement.
  const followUser = useMutation({
    mutationFn: async (ownerId: string) => followOwner(signedIn("follow"), ownerId),
    meta: { changes: ["provider_followers"], done: "Successfully followed user", failed: "Failed to follow user" },
  });

  // `isFollowing` and `isUnfollowing` tell that a write is under way, not whether somebody is
  // followed. `followUser` affects neither.
  return {
    follow: (providerId: string) => follow.mutate(providerId),
    unfollow: (providerId: string) => unfollow.mutate(providerId),
    followUser: (ownerId: string) => followUser.mutate(ownerId),
    isFollowing: follow.isPending,
    isUnfollowing: unfollow.isPending,
    followedCount: followed,
    atProviderLimit: false,
    maxProviders: 999,
  };
}
