import { LayoutDashboard, LogOut, Settings, User } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocaleRouter } from "~/core/locale/navigation";
import { contactOf, displayName } from "~/core/session/display-name";
import { signOut } from "~/core/session/sign-out";
import { useVisitor } from "~/core/session/use-visitor";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";
import { Portrait } from "~/ui/portrait";
import { menuTrigger } from "./menu-trigger";

/**
 * The way to the dashboard and the account menu of a signed-in user on a public page. The signed-in frame's items
 * can't stand here: they need the session provider, which public pages do without.
 */
export function HeaderAccount() {
  const user = useVisitor();
  const { push } = useLocaleRouter();
  if (!user) return null;
  const contact = contactOf(user);
  return (
    <>
      {/* As wide as the two buttons of a visitor, so that nothing beside it moves. */}
      <Button asChild size="lg" variant="outline" className="hidden w-31 sm:inline-flex">
        <LocaleLink to="/dashboard">Dashboard</LocaleLink>
      </Button>
      <DropdownMenu modal={false}>
        <div className="relative">
          <Portrait name={displayName(user)} picture={user.user_metadata.avatar_url} />
          {/* Over the picture instead of around it: the initials are no part of the button's name. */}
          <DropdownMenuTrigger aria-label="Open account menu" className={cn(menuTrigger, "reach rounded-full")} />
        </div>
        <DropdownMenuContent align="end" className="w-52">
          <p title={contact} className="truncate px-2 py-1.5 text-xs text-muted-foreground">
            {contact}
          </p>
          <DropdownMenuSeparator />
          <DropdownMenuItem asChild>
            <LocaleLink to="/dashboard">
              <LayoutDashboard aria-hidden />
              Dashboard
            </LocaleLink>
          </DropdownMenuItem>
          <DropdownMenuItem asChild>
            <LocaleLink to="/settings">
              <Settings aria-hidden />
              Settings
            </LocaleLink>
          </DropdownMenuItem>
          <DropdownMenuItem asChild>
            <LocaleLink to="/profile-setup">
              <User aria-hidden />
              Profile
            </LocaleLink>
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem onSelect={() => void signOut().then(() => push("/auth"))}>
            <LogOut aria-hidden />
            Sign Out
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
    </>
  );
}
