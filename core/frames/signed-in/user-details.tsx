/*
 * Draws a menu heading with the user's name and, below it, a contact line when there is one.
 */
import { contactOf, displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { DropdownMenuLabel } from "~/ui/dropdown-menu";

/** Whose menu this is: the head of both user menus. */
export function UserDetails() {
  const { user } = useAuth();
  // Both helpers are handed `user` as it is, null included; an empty result here leaves out the
  // second line.
  const contact = contactOf(user);
  return (
    <DropdownMenuLabel className="text-xs">
      <span className="block truncate">{displayName(user)}</span>
      {contact && <span className="block truncate text-xs font-normal text-muted-foreground">{contact}</span>}
    </DropdownMenuLabel>
  );
}
