/*
 * Asks the backend whether the signed-in user is a moderator and caches the answer per user.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { useAuth } from "~/core/session/use-auth";
import { adminKeys } from "./keys";

async function isModerator(userId: string): Promise<boolean> {
  const { data, error } = await getBackendClient().rpc("is_moderator", { _user_id: userId });
  // Logged and not thrown, so the query succeeds with false and isn't retried.
  if (error) console.error("Error checking moderator status:", error);
  return !error && data === true;
}

/** Whether the signed-in user moderates; a check that failed is a no. */
export function useIsModerator() {
  // While nobody is signed in, nothing is asked and `data` stays undefined.
  const userId = useAuth().user?.id;
  return useQuery({
    queryKey: [...adminKeys.moderator, userId],
    meta: { shows: ["user_roles"] },
    queryFn: userId ? () => isModerator(userId) : skipToken,
  });
}
