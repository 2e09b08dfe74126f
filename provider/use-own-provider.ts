import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";

const readOwn = (userId: string) =>
  oneOrNone(
    getBackendClient()
      .from("providers")
      .select("id, name, avatar_url, description, is_verified, win_rate, followers_count")
      .eq("user_id", userId)
      .maybeSingle(),
  );

/**
 * The columns of the user's `providers` row that a provider's own pages need. All of them share this read and its key.
 */
export const ownProvider = (userId: string) =>
  queryOptions({
    queryKey: ["own-provider", userId],
    meta: { shows: ["providers"] },
    queryFn: () => readOwn(userId),
    // Read at each visit, since its figures change with every signal and follower.
    refetchOnMount: "always",
  });

export type OwnProvider = NonNullable<ReturnType<typeof useOwnProvider>["data"]>;

/** The signed-in user as a provider; null when they are none. */
export function useOwnProvider() {
  const { user } = useAuth();
  return useQuery({ ...ownProvider(user?.id ?? ""), enabled: Boolean(user) });
}

/**
 * Gives a function that tells whether a provider is the signed-in user. For code that rarely needs to know, and
 * shouldn't read it in advance.
 */
export function useIsOwnProvider() {
  const { user } = useAuth();
  const queries = useQueryClient();
  return async (providerId: unknown): Promise<boolean> => {
    if (!user) return false;
    const known = { ...ownProvider(user.id), staleTime: Number.POSITIVE_INFINITY };
    const own = await queries.fetchQuery(known).catch(() => null);
    return own?.id === providerId;
  };
}
