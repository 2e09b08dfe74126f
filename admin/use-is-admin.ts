import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { useAuth } from "~/core/session/use-auth";

/** Undefined when no answer came. */
async function allows(check: "is_admin" | "is_staff", userId: string): Promise<boolean | undefined> {
  const { data, error } = await getBackendClient().rpc(check, { _user_id: userId });
  return error ? undefined : Boolean(data);
}

const consoleAccess = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["is-admin", userId],
    meta: { shows: ["user_roles", "staff_members", "user_bans"], fillsIn: true },
    queryFn: userId
      ? async ({ client, queryKey }): Promise<boolean> => {
          const admin = await allows("is_admin", userId);
          const staff = admin || (await allows("is_staff", userId));
          // Without an answer the console stays closed for newcomers, but somebody who was let in before keeps on
          // working.
          if (!staff && (admin === undefined || staff === undefined)) return client.getQueryData(queryKey) === true;
          return staff === true;
        }
      : skipToken,
    staleTime: 0,
    // Read again when the user comes back to the window, so that a right that was taken away ends then at the latest.
    refetchOnWindowFocus: true,
  });

/** Whether the signed-in user may use the admin console; false until that is known. */
export function useIsAdmin(): { isAdmin: boolean; isLoading: boolean } {
  const { data = false, isLoading } = useQuery(consoleAccess(useAuth().user?.id));
  return { isAdmin: data, isLoading };
}
