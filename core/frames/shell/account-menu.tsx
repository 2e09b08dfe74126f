import { ArrowLeftRight, ChevronDown, LogOut, Settings, UserRound } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { displayName } from "~/core/session/display-name";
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
import { UserAvatar } from "./user-avatar";
import { UserDetails } from "./user-details";

/** The sidebar's account block: who is signed in, in which view, and the switch between the two views. */
export function AccountMenu({ collapsed }: { collapsed: boolean }) {
  const { user, signOut } = useAuth();
  const { availableRoles, isProvider, switchRole } = useRole();
  const { push } = useLocaleRouter();
  const canSwitch = availableRoles.includes("provider") && availableRoles.includes("follower");

  const leave = async () => {
    await signOut();
    push("/auth");
  };

  return (
    <DropdownMenu modal={false}>
      <div className={cn("relative flex h-11 items-center gap-2 px-1.5", collapsed && "justify-center px-0")}>
        <UserAvatar />
        {!collapsed && (
          <>
            <div className="min-w-0 flex-1">
              <p className="truncate text-xs font-medium text-sidebar-foreground">{displayName(user)}</p>
              {isProvider && <p className="truncate text-10 text-sidebar-muted">Provider view</p>}
            </div>
            <ChevronDown aria-hidden className="size-3.5 shrink-0 text-sidebar-muted" />
          </>
        )}
        <DropdownMenuTrigger aria-label="Account menu" className={cn(menuTrigger, "rounded-md")} />
      </div>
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
        <DropdownMenuItem onSelect={() => push("/profile")}>
          <UserRound aria-hidden />
          Profile
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => push("/settings")}>
          <Settings aria-hidden />
          Settings
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem onSelect={() => void leave()}>
          <LogOut aria-hidden />
          Sign out
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
