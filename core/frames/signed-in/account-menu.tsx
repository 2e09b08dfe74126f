/*
 * Draws the account dropdown: the user's details, a role switch where it applies, and the shared
 * account items. It is open as soon as it is mounted, and the dropdown then keeps its open state
 * itself. A chosen page goes through `open`, which lets the surroundings close before it
 * navigates.
 */
import { ArrowLeftRight } from "lucide-react";
import { menuTrigger } from "~/core/chrome/menu-trigger";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useRole } from "~/core/session/use-role";
import { cn } from "~/ui/cn";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";
import { AccountItems } from "./account-items";
import { UserDetails } from "./user-details";

/** The menu of the sidebar's account block, with the switch between the two views. */
export function AccountMenu({ onLeave }: { onLeave?: () => void }) {
  const { availableRoles, isProvider, switchRole } = useRole();
  const { push } = useLocaleRouter();
  // Somebody with only one of the two roles gets neither the switch nor the separator that belongs
  // to it.
  const canSwitch = availableRoles.includes("provider") && availableRoles.includes("follower");

  // Passed to `AccountItems` for its two page entries. Switching the role and signing out don't
  // come through here, so they don't call `onLeave`.
  const open = (path: string) => {
    onLeave?.();
    push(path);
  };

  return (
    <DropdownMenu defaultOpen modal={false}>
      <DropdownMenuTrigger aria-label="Account menu" className={cn(menuTrigger, "rounded-md")} />
      <DropdownMenuContent align="start" sideOffset={6} className="w-56">
        <UserDetails />
        <DropdownMenuSeparator />
        {canSwitch && (
          <>
            <DropdownMenuItem onSelect={() => switchRole(isProvider ? "follower" : "provider")}>
              <ArrowLeftRight aria-hidden />
              Switch to {isProvider ? "Trader" : "Provider"} view
            </DropdownMenuItem>
            <DropdownMenuSeparator />
          </>
        )}
        <AccountItems profile="/profile" onOpen={open} />
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
