import { UserMinus, UserPlus } from "lucide-react";
import { roleLook, type UserWithRoles, userRoleCatalog } from "~/admin/governance/user-roles";
import type { UserRole } from "~/core/session/roles";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Portrait } from "~/ui/portrait";

interface UserRolesRowProps {
  user: UserWithRoles;
  onAssign: (user: UserWithRoles) => void;
  onRemove: (role: UserRole) => void;
}

export const UserRolesRow = ({ user, onAssign, onRemove }: UserRolesRowProps) => (
  <div className="flex flex-wrap items-center gap-x-3 gap-y-2 px-3 py-2.5">
    <Portrait name={(user.full_name || "U").slice(0, 1)} picture={user.avatar_url} className="size-9" />
    <div className="min-w-0 flex-1 basis-40">
      <p className="text-xs font-semibold text-foreground wrap-anywhere">{user.full_name || "Unknown User"}</p>
      <div className="mt-1 flex flex-wrap gap-1">
        {user.roles.length === 0 && <span className="text-xs text-muted-foreground">No roles assigned</span>}
        {user.roles.map((role) => (
          <Badge key={role} variant="outline" className={roleLook(role).color}>
            {roleLook(role).label}
          </Badge>
        ))}
      </div>
    </div>
    <div className="ml-auto flex gap-1">
      <Button
        variant="outline"
        size="icon"
        title="Assign a role"
        aria-label="Assign a role"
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
          aria-label={`Remove ${roleLook(role).label}`}
          className="text-destructive hover:text-destructive"
          onClick={() => onRemove(role)}
        >
          <UserMinus aria-hidden />
        </Button>
      ))}
    </div>
  </div>
);
