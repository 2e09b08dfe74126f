import { queryOptions } from "@tanstack/react-query";
import type { UserRole } from "~/core/session/roles";
import { mentions } from "~/ui/mentions";
import { type UserWithRoles, userRoleCatalog, usersWithRoles } from "../user-roles";

export const userRoles = queryOptions({
  queryKey: ["admin-users-roles"],
  meta: { shows: ["profiles", "user_roles"] },
  refetchOnMount: true,
  queryFn: usersWithRoles,
});

/** How many hold each role; somebody with three counts under each of them. */
export const roleCounts = (users: UserWithRoles[]): Record<UserRole, number> =>
  Object.fromEntries(
    userRoleCatalog.map(({ role }) => [role, users.filter(({ roles }) => roles.includes(role)).length]),
  ) as Record<UserRole, number>;

/** By name, or by a role as it is stored. Somebody with neither a name nor a role isn't listed. */
export function usersFound(users: UserWithRoles[], search: string): UserWithRoles[] {
  return users.filter(({ full_name, roles }) => mentions(search, full_name, ...roles));
}
