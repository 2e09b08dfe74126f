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

/** What the provider's own pages need of the user's `providers` row: one read and one key for all of them. */
export const ownProvider = (userId: string) =>
  queryOptions({
    queryKey: ["own-provider", userId],
    meta: { shows: ["providers"] },
    queryFn: () => readOwn(userId),
    // Its figures move with every signal and follower.
    refetchOnMount: "always",
  });

export type OwnProvider = NonNullable<ReturnType<typeof useOwnProvider>["data"]>;

/** The signed-in user as a provider; null when they are none. */
export function useOwnProvider() {
  const { user } = useAuth();
  return useQuery({ ...ownProvider(user?.id ?? ""), enabled: Boolean(user) });
}

/** Tells whether a provider is the signed-in user, for those who only need to know it now and then. */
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
