/*
 * Lets admins pick a user from a searchable list and edit that user's role and status beside it.
 * The selected user and the picked role live in one component, which feeds both the list buttons
 * and the panel. Selecting sets the two together, and changes stored by the panel are merged back
 * into the selected copy. Closing clears the selection and returns the focus to where it was
 * before.
 */
import { ScrollText, UserCheck, UserLock } from "lucide-react";
import { useCallback, useRef, useState } from "react";
import { Link } from "react-router";
import { AdminOnly } from "~/admin/admin-only";
import { AdminPage } from "~/admin/admin-page";
import type { UserRole } from "~/core/session/roles";
import { BrandLoader, BrandLoaderSmall } from "~/ui/brand-loader";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { UserList } from "../user-list";
import type { UserWithRoles } from "../user-roles";
import { UserButton } from "./user-button";
import { UserPanel } from "./user-panel";

export const UserPermissionsPage = () => (
  <AdminOnly loading={<BrandLoader size="lg" text="Loading permissions..." className="min-h-[60vh] flex-1" />}>
    <AdminPage
      title="User Permissions"
      subtitle="Manage user roles and access levels"
      icon={UserLock}
      actions={
        <Button asChild variant="outline">
          <Link to="/admin/audit-log">
            <ScrollText aria-hidden />
            Audit Log
          </Link>
        </Button>
      }
    >
      <Permissions />
    </AdminPage>
  </AdminOnly>
);

function Permissions() {
  // A copy of the user, so that what is being decided doesn't change when the list is read again.
  const [selected, setSelected] = useState<UserWithRoles>();
  // Starts at the user's first role and then follows the picker. It isn't cleared on closing,
  // because the next selection overwrites it.
  const [role, setRole] = useState<UserRole>();
  const opener = useRef<Element>(null);
  const select = useCallback((user: UserWithRoles) => {
    // Must be read before the panel opens, while the focus is still where the user was selected.
    opener.current = document.activeElement;
    setSelected(user);
    // Undefined for a user without roles, so a role picked for the previous user can't carry over.
    setRole(user.roles[0]);
  }, []);
  const close = () => {
    setSelected(undefined);
    // Runs before React removes the panel with the pressed button in it, which would otherwise
    // drop the focus. The check also covers null.
    if (opener.current instanceof HTMLElement) opener.current.focus();
  };
  // Merges only the given fields: { roles: ["admin"] } leaves the name and the ban as they were.
  // The updater form reads the current selection, so the callback needs no dependencies.
  const change = useCallback(
    (userId: string, changes: Partial<UserWithRoles>) =>
      // By the time that the change is stored, another user may be selected.
      setSelected((current) => (current?.user_id === userId ? { ...current, ...changes } : current)),
    [],
  );
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <Card className="min-w-0">
        <UserList
          name="Search users"
          placeholder="Search by name or email..."
          none={["No users found", "No users available"]}
          loading={<BrandLoaderSmall className="min-h-60" />}
        >
          {(user) => <UserButton user={user} isSelected={user.user_id === selected?.user_id} onSelect={select} />}
        </UserList>
      </Card>
      {selected ? (
        <UserPanel user={selected} role={role} onRole={setRole} onChange={change} onClose={close} />
      ) : (
        <EmptyState
          icon={UserCheck}
          title="Select a user from the list to view and manage their permissions."
          className="lg:min-h-60"
        />
      )}
    </div>
  );
}
