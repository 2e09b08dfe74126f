/*
 * Shows admins the number of holders of each role beside a list of users whose roles can be added
 * or removed. The rows only report what was clicked; one component above them keeps the pending
 * assignment or removal and renders the matching dialog.
 */
import { UserCog } from "lucide-react";
import { useState } from "react";
import { AdminOnly } from "~/admin/admin-only";
import { AdminPage } from "~/admin/admin-page";
import type { UserRole } from "~/core/session/roles";
import { Card, CardDescription, CardHeader, CardTitle } from "~/ui/card";
import { PageSpinner } from "~/ui/page-spinner";
import { UserList } from "../user-list";
import type { UserWithRoles } from "../user-roles";
import { AssignRoleDialog } from "./assign-role-dialog";
import { RemoveRoleDialog } from "./remove-role-dialog";
import { RoleOverview } from "./role-overview";
import { UserRolesRow } from "./user-roles-row";

export const RoleManagementPage = () => (
  <AdminOnly loading={<PageSpinner />}>
    <AdminPage title="Role Management" subtitle="Assign and manage user roles and permissions" icon={UserCog}>
      <Roles />
    </AdminPage>
  </AdminOnly>
);

interface Removal {
  user: UserWithRoles;
  role: UserRole;
}

/**
 * Keeps the dialogs outside the list, so that they don't depend on a row that a new search or read
 * may take away.
 */
function Roles() {
  // The user as of the click; a later read of the list doesn't alter it. Setting it mounts the
  // dialog, and clearing it unmounts the dialog with its choice.
  const [assignee, setAssignee] = useState<UserWithRoles>();
  // Unlike the assignment dialog, the one for removal stays mounted and draws nothing while this
  // is undefined.
  const [removal, setRemoval] = useState<Removal>();
  return (
    <div className="grid items-start gap-4 lg:grid-cols-[20rem_1fr]">
      <RoleOverview />
      <Card className="min-w-0 max-lg:order-first">
        <CardHeader>
          <CardTitle>Users & Roles</CardTitle>
          <CardDescription>Manage role assignments for users</CardDescription>
        </CardHeader>
        <UserList
          name="Search users or roles"
          placeholder="Search users or roles..."
          byRole
          none={["No users found matching your search", "No users found"]}
          loading={<PageSpinner />}
        >
          {(user) => (
            <UserRolesRow user={user} onAssign={setAssignee} onRemove={(role) => setRemoval({ user, role })} />
          )}
        </UserList>
      </Card>
      {assignee && <AssignRoleDialog user={assignee} onClose={() => setAssignee(undefined)} />}
      <RemoveRoleDialog removal={removal} onClose={() => setRemoval(undefined)} />
    </div>
  );
}
