import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { useAuth } from "~/core/session/use-auth";
import { adminKeys } from "./keys";

/** A check that fails is a no: the console stays closed without a word. */
async function allows(check: "is_admin" | "is_staff", userId: string): Promise<boolean> {
  const { data, error } = await getBackendClient().rpc(check, { _user_id: userId });
  return !error && Boolean(data);
}

const consoleAccess = (userId: string | undefined) =>
  queryOptions({
    queryKey: [...adminKeys.access, userId],
    meta: { shows: ["user_roles", "staff_members"] },
    queryFn: userId ? async () => (await allows("is_admin", userId)) || (await allows("is_staff", userId)) : skipToken,
    staleTime: 0,
    // Whoever loses the right loses it on coming back to the window.
    refetchOnWindowFocus: true,
  });

/** Whether the signed-in user may use the admin console; false until that is known. */
export function useIsAdmin(): { isAdmin: boolean; isLoading: boolean } {
  const { data = false, isLoading } = useQuery(consoleAccess(useAuth().user?.id));
  return { isAdmin: data, isLoading };
}
