/*
 * Shows one user as a row: the held roles as badges, a button to assign a role and a removal
 * button for each held role. The row changes nothing by itself. It hands the user or the role to
 * its callbacks and draws whatever `user` it is given next.
 */
import { UserMinus, UserPlus } from "lucide-react";
import type { UserRole } from "~/core/session/roles";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { useListFocus } from "~/ui/use-list-focus";
import { PersonLine } from "../person-line";
import { roleLook, type UserWithRoles, userRoleCatalog } from "../user-roles";

interface UserRolesRowProps {
  user: UserWithRoles;
  /**
   * Gets the user and no role, so which role to assign is settled outside the row.
   */
  onAssign: (user: UserWithRoles) => void;
  /**
   * Gets the role alone, so the parent must tie the callback to the row's user.
   */
  onRemove: (role: UserRole) => void;
}

/**
 * Assigning is disabled by comparing lengths, so `roles` must hold no duplicates, which would also
 * clash as React keys. The `tabIndex` of -1 lets a script focus the row without making it a tab
 * stop.
 */
export const UserRolesRow = ({ user, onAssign, onRemove }: UserRolesRowProps) => (
  <div
    ref={useListFocus<HTMLDivElement>(user.roles.length)}
    tabIndex={-1}
    className="flex flex-wrap items-center gap-x-3 gap-y-2 px-3 py-2.5 outline-hidden"
  >
    <PersonLine
      name={user.full_name || "Unknown User"}
      initial={user.full_name || "U"}
      picture={user.avatar_url}
      note={<HeldRoles roles={user.roles} />}
      className="flex-1 basis-40"
    />
    <div className="ml-auto flex gap-2">
      <Button
        variant="outline"
        size="icon"
        title="Assign a role"
        aria-label={`Assign a role: ${user.full_name || "Unknown User"}`}
        disabled={user.roles.length === userRoleCatalog.length}
        onClick={() => onAssign(user)}
      >
        <UserPlus aria-hidden />
      </Button>
      {user.roles.map((role) => (
        <Button
          key={role}
          variant="ghost"
          size="icon"
          title={`Remove ${roleLook(role).label}`}
          aria-label={`Remove ${roleLook(role).label}: ${user.full_name || "Unknown User"}`}
          className="text-sell hover:text-sell"
          onClick={() => onRemove(role)}
        >
          <UserMinus aria-hidden />
        </Button>
      ))}
    </div>
  </div>
);

/**
 * Gives plain text for an empty list, so that the note isn't blank.
 */
const HeldRoles = ({ roles }: { roles: UserRole[] }) =>
  roles.length === 0 ? (
    "No roles assigned"
  ) : (
    <span className="flex flex-wrap gap-1 pt-0.5">
      {roles.map((role) => (
        <Badge key={role} variant="outline" className={roleLook(role).color}>
          {roleLook(role).label}
        </Badge>
      ))}
    </span>
  );
