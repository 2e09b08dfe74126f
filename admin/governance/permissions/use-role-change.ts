import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import type { UserRole } from "~/core/session/roles";
import type { UserWithBan } from "./permission-reads";
import type { UserPanelProps } from "./user-panel";

interface RoleChange {
  user: UserWithBan;
  role: UserRole;
}

/** Gives a user one role in place of those that the panel showed. */
export const useRoleChange = (onChange: UserPanelProps["onChange"]) =>
  useSingleMutation({
    mutationKey: ["user_roles", "change"],
    mutationFn: async ({ user, role }: RoleChange) => {
      const change = { _user_id: user.user_id, _shown: user.roles, _wanted: [role] };
      return (await rowsOf(getBackendClient().rpc("change_role", change))) as UserRole[];
    },
    onSuccess: (roles, { user, role }) => {
      onChange(user.user_id, { roles });
      void logAdminAction({
        actionType: AdminActionType.ROLE_CHANGE,
        module: AdminModule.ROLES,
        description: `Changed role from ${user.roles.join(", ") || "none"} to ${role}`,
        targetType: "user",
        targetId: user.user_id,
        targetName: user.full_name || "Unknown User",
        metadata: { previousRoles: user.roles, newRole: role },
      });
    },
    meta: {
      changes: ["user_roles"],
      done: "User role updated successfully",
      failed: "Failed to update user role",
      reason: "below",
    },
  });
