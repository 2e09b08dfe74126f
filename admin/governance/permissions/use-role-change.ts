/*
 * Sends the role picked for one user to changeRoles and hands the roles that come back to the
 * caller, so that an open panel can show them without reading the user again.
 */
import { useSingleMutation } from "~/core/query/use-single-mutation";
import type { UserRole } from "~/core/session/roles";
import type { UserWithRoles } from "../user-roles";
import { changeRoles } from "../user-roles";
import type { OnUserChange } from "./permission-reads";

interface RoleChange {
  user: UserWithRoles;
  role: UserRole;
}

/** Gives a user one role in place of those that the panel showed. */
export const useRoleChange = (onChange: OnUserChange) =>
  useSingleMutation({
    mutationKey: ["user_roles", "change"],
    mutationFn: ({ user, role }: RoleChange) => changeRoles(user.user_id, user.roles, [role]),
    // Passes on what changeRoles resolved to, not the role that was asked for.
    onSuccess: (roles, { user }) => onChange(user.user_id, { roles }),
    meta: {
      changes: ["user_roles"],
      done: "User role updated successfully",
      failed: "Failed to update user role",
      reason: "below",
    },
  });
