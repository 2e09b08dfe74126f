/*
 * Defines the query for the number of holders of each role, with one count request for each role
 * in the catalog.
 */
import { queryOptions } from "@tanstack/react-query";
import { countEach } from "~/admin/count-each";
import { getBackendClient } from "~/core/backend/client";
import { countOnly } from "~/core/backend/rows";
import type { UserRole } from "~/core/session/roles";
import { userRoleCatalog } from "../user-roles";

/** How many hold each role; somebody with three counts under each of them. */
export const roleCounts = queryOptions({
  queryKey: ["admin-role-counts"],
  meta: { shows: ["user_roles"] },
  refetchOnMount: true,
  queryFn: () => {
    const holders = (role: UserRole) => () =>
      getBackendClient().from("user_roles").select("*", countOnly).eq("role", role);
    // Object.fromEntries types its keys as plain strings; the cast restores the roles and holds
    // only while the catalog lists every one.
    return countEach(
      Object.fromEntries(userRoleCatalog.map(({ role }) => [role, holders(role)])) as Record<
        UserRole,
        ReturnType<typeof holders>
      >,
    );
  },
});
