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

/** Gives a user one role in place of all others. */
export const useRoleChange = (onChange: UserPanelProps["onChange"]) =>
  useSingleMutation({
    mutationKey: ["user_roles", "change"],
    mutationFn: async ({ user, role }: RoleChange) => {
      await rowsOf(getBackendClient().rpc("change_role", { _user_id: user.user_id, _role: role }));
    },
    onSuccess: (_, { user, role }) => {
      onChange(user.user_id, { roles: [role] });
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
