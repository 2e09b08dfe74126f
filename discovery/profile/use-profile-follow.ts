/*
 * Tells whether the signed-in user follows a provider, and switches it. The answer is read through
 * a query keyed by user and provider; the switch writes through a mutation and on success puts the
 * new answer under that same key. Without a user nothing is read, the answer is false and the
 * switch reports itself as busy.
 */
import { queryOptions, skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { keepFollowing, unfollowProvider } from "~/discovery/following/follow-writes";

export async function isFollowed(userId: string, providerId: string): Promise<boolean> {
  const follows = getBackendClient().from("provider_followers").select("id").eq("user_id", userId);
  // `maybeSingle` gives null and no error when there is no row, so null means not followed.
  return (await oneOrNone(follows.eq("provider_id", providerId).maybeSingle())) !== null;
}

/**
 * The user's id is part of the key, so after a change of account the former user's answer isn't
 * shown. `skipToken` keeps the query from running until there is an id.
 */
const following = (userId: string | undefined, providerId: string) =>
  queryOptions({
    queryKey: ["is-following", userId, providerId],
    meta: { shows: ["provider_followers"] },
    queryFn: userId ? () => isFollowed(userId, providerId) : skipToken,
  });

/** Whether the signed-in user follows a provider, and the switch for it. */
export function useProfileFollow(providerId: string) {
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  const state = following(userId, providerId);
  const { data: isFollowing = false } = useQuery(state);
  const { mutate, isPending } = useSingleMutation<"follow" | "unfollow">({
    mutationKey: ["profile-follow", providerId],
    mutationFn: async (action) => {
      if (!userId) throw new Error("Not authenticated");
      await (action === "follow" ? keepFollowing : unfollowProvider)(userId, providerId);
    },
    onSuccess: (_, action) => {
      // Writes the answer at once, so the switch turns without waiting for another read.
      queries.setQueryData(state.queryKey, action === "follow");
      say("success", action === "follow" ? "Following provider" : "Unfollowed provider");
    },
    meta: { changes: ["provider_followers"], failed: "Failed to update follow status", reason: "unsaid" },
  });
  return {
    isFollowing,
    isBusy: isPending || !userId,
    // The action travels as the mutation's variable, so `onSuccess` knows which way the switch
    // went even if `isFollowing` has changed since.
    toggle: () => mutate(isFollowing ? "unfollow" : "follow"),
  };
}
