import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { providerKeys } from "./keys";

/** What the provider's own pages need of the user's `providers` row: one read and one key for all of them. */
const ownProvider = (userId: string) =>
  queryOptions({
    queryKey: [...providerKeys.own, userId],
    queryFn: () =>
      oneOrNone(
        getBackendClient().from("providers").select("id, name, followers_count").eq("user_id", userId).maybeSingle(),
      ),
    // The first entry into the provider view makes the row, perhaps a moment after it was looked for.
    refetchOnMount: (query) => (query.state.data ? query.state.isInvalidated : "always"),
  });

/** The signed-in user as a provider; null when they are none. */
export function useOwnProvider() {
  const { user } = useAuth();
  return useQuery({ ...ownProvider(user?.id ?? ""), enabled: Boolean(user) });
}
