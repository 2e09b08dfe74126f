/*
 * Draws one user of the list as a toggle button that reports its own user when clicked. It keeps
 * no state: the parent says whether it is selected, and a ban adds a badge, a mark on the picture
 * and fainter colours. The note below the name gives the label of the highest role alone, even
 * where the user holds several.
 */
import { Ban } from "lucide-react";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { PersonLine } from "../person-line";
import type { UserWithRoles } from "../user-roles";
import { roleLook } from "../user-roles";
import { highestRole } from "./permission-reads";

interface UserButtonProps {
  user: UserWithRoles;
  /**
   * Reaches assistive technology through aria-pressed, since the tinted background alone wouldn't
   * tell it.
   */
  isSelected: boolean;
  /**
   * Gets the whole user object, which the page then keeps as its copy.
   */
  onSelect: (user: UserWithRoles) => void;
}

export const UserButton = ({ user, isSelected, onSelect }: UserButtonProps) => (
  <button
    type="button"
    aria-pressed={isSelected}
    onClick={() => onSelect(user)}
    className={cn(
      "flex w-full px-3 py-2.5 text-left outline-hidden transition-colors hover:bg-secondary/50 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset",
      isSelected && "bg-primary/10 hover:bg-primary/10",
    )}
  >
    <PersonLine
      name={
        <>
          <span className={cn("truncate", user.activeBan && "text-muted-foreground")}>
            {user.full_name || "Unknown User"}
          </span>
          {user.activeBan && (
            <Badge variant="destructive" className="shrink-0">
              Banned
            </Badge>
          )}
        </>
      }
      initial={user.full_name || "U"}
      picture={user.avatar_url}
      mark={
        user.activeBan && (
          <Ban aria-hidden className="absolute -right-1 -bottom-1 size-4 rounded-full bg-card p-px text-destructive" />
        )
      }
      // Plain opacity would paint the button's background once more behind the picture.
      className={cn(user.activeBan && "*:first:filter-[opacity(60%)]")}
      note={roleLook(highestRole(user.roles)).label}
    />
  </button>
);
