import { useMutation } from "@tanstack/react-query";
import { unfollowProvider } from "./follow-writes";

/** Takes the identifier of a provider whom the user doesn't want to follow any more. */
export const useUnfollowProvider = (userId: string) =>
  useMutation({
    mutationFn: (providerId: string) => unfollowProvider(userId, providerId),
    meta: {
      changes: ["provider_followers"],
      done: "Unfollowed provider",
      failed: "Failed to unfollow provider",
      reason: "unsaid",
    },
  });
