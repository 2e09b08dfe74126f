/*
 * Builds the account menu out of the user's details, a switch of view, two page links and the way
 * to sign out. The role hook decides whether the switch is there and what it says, while the links
 * share `open`, which tells the caller before it moves on.
 */
import { ArrowLeftRight, LogOut, Settings, UserRound } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { cn } from "~/ui/cn";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";
import { menuTrigger } from "./menu-trigger";
import { UserDetails } from "./user-details";

/** The menu of the sidebar's account block, with the switch between the two views. */
export function AccountMenu({ onLeave }: { onLeave?: () => void }) {
  const { availableRoles, isProvider, switchRole } = useRole();
  const { push } = useLocaleRouter();
  // The guard around the shell then leads to the sign-in page at once, however slow the backend is.
  const { signOut } = useAuth();
  // Takes both roles: with `["follower"]` alone, the entry and the separator after it are left
  // out.
  const canSwitch = availableRoles.includes("provider") && availableRoles.includes("follower");

  // Calls `onLeave` first, so that whatever holds the menu can react before the page changes. Only
  // the two page links come through here; switching the view and signing out don't call it.
  const open = (path: string) => {
    onLeave?.();
    push(path);
  };

  return (
    <DropdownMenu modal={false}>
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
        <DropdownMenuItem onSelect={() => open("/profile")}>
          <UserRound aria-hidden />
          Profile
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => open("/settings")}>
          <Settings aria-hidden />
          Settings
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem onSelect={() => void signOut()}>
          <LogOut aria-hidden />
          Sign out
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
