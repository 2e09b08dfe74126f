import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { DropdownMenuLabel } from "~/ui/dropdown-menu";

/** Whose menu this is: the head of both user menus. */
export function UserDetails() {
  const { user } = useAuth();
  return (
    <DropdownMenuLabel className="text-xs">
      <span className="block truncate">{displayName(user)}</span>
      {user?.email && <span className="block truncate text-11 font-normal text-muted-foreground">{user.email}</span>}
    </DropdownMenuLabel>
  );
}
