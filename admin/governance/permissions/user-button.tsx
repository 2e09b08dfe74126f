import { Ban } from "lucide-react";
import { roleLook } from "~/admin/governance/user-roles";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { Portrait } from "~/ui/portrait";
import { highestRole, type UserWithBan } from "./permission-reads";

interface UserButtonProps {
  user: UserWithBan;
  isSelected: boolean;
  onSelect: (user: UserWithBan) => void;
}

export const UserButton = ({ user, isSelected, onSelect }: UserButtonProps) => (
  <button
    type="button"
    aria-pressed={isSelected}
    onClick={() => onSelect(user)}
    className={cn(
      "flex w-full items-center gap-3 px-3 py-2.5 text-left outline-hidden transition-colors hover:bg-secondary/50 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset",
      isSelected && "bg-primary/10 hover:bg-primary/10",
    )}
  >
    <UserPicture user={user} />
    <span className="min-w-0 flex-1">
      <span className="flex items-center gap-2">
        <span
          className={cn("truncate text-xs font-semibold text-foreground", user.activeBan && "text-muted-foreground")}
        >
          {user.full_name || "Unknown User"}
        </span>
        {user.activeBan && <Badge variant="destructive">Banned</Badge>}
      </span>
      <span className="block text-xs text-muted-foreground">{roleLook(highestRole(user.roles)).label}</span>
    </span>
  </button>
);

const UserPicture = ({ user }: { user: UserWithBan }) => (
  <span className={cn("relative", user.activeBan && "opacity-60")}>
    <Portrait name={(user.full_name || "U").slice(0, 1)} picture={user.avatar_url} />
    {user.activeBan && (
      <Ban aria-hidden className="absolute -right-1 -bottom-1 size-4 rounded-full bg-card p-px text-destructive" />
    )}
  </span>
);
