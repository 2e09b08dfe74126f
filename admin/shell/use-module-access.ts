import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { useIsAdmin } from "~/admin/use-is-admin";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { adminNavGroups } from "./admin-nav-groups";
import type { StaffModuleKey } from "./staff-modules";

const moduleAccess = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["my-module-access", userId],
    meta: { shows: ["staff_members", "staff_permissions", "user_roles", "user_bans"] },
    queryFn: userId
      ? async () => {
          const rows = await rowsOf(getBackendClient().rpc("get_my_module_access"));
          return new Map(rows.map((row) => [row.module as StaffModuleKey, row]));
        }
      : skipToken,
    staleTime: 60_000,
  });

/** Whether the user may do everything. Being let into the console doesn't say that, since limited staff are, too. */
const fullAccess = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["has-full-access", userId],
    meta: { shows: ["staff_members", "user_roles", "user_bans"] },
    queryFn: userId
      ? async () => (await rowsOf(getBackendClient().rpc("is_admin", { _user_id: userId }))) === true
      : skipToken,
  });

/** What the signed-in member of staff may see of the console. */
export function useModuleAccess() {
  const userId = useAuth().user?.id;
  const admission = useIsAdmin();
  const access = useQuery(moduleAccess(userId));
  const full = useQuery(fullAccess(userId));
  const isSuperAdmin = full.data ?? false;
  const mayView = (module: StaffModuleKey) => isSuperAdmin || (access.data?.get(module)?.can_view ?? false);
  return {
    mayView,
    /** The pages that they may see, in the menu's groups. */
    groups: adminNavGroups
      .map((group) => ({ ...group, items: group.items.filter(({ module }) => mayView(module)) }))
      .filter(({ items }) => items.length > 0),
    isLoading: admission.isLoading || access.isLoading || full.isLoading,
    /** Why their rights aren't known. `retry` reads them again. */
    error: isSuperAdmin ? null : (access.data ? null : access.error) || (full.data === undefined ? full.error : null),
    retry: () => Promise.all([access.refetch(), full.refetch()]),
  };
}
