import { LogOut, Settings, UserRound } from "lucide-react";
import { useState } from "react";
import { useLocale } from "use-intl/react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { withLocale } from "~/core/locale/routing";
import { useAuth } from "~/core/session/use-auth";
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

/** The header's account menu. Its profile entry leads to the public profile's fields, the sidebar's to the profile page. */
export function HeaderUserMenu() {
  const { signOut } = useAuth();
  const { push } = useLocaleRouter();
  const locale = useLocale();
  const [open, setOpen] = useState(false);

  const leave = async () => {
    await signOut();
    // A full load: nothing of the user stays in the page's memory.
    window.location.assign(withLocale("/auth", locale));
  };

  return (
    <DropdownMenu open={open} onOpenChange={setOpen} modal={false}>
      <DropdownMenuTrigger aria-label="User menu" className={cn(menuTrigger, "rounded-full")} />
      <DropdownMenuContent align="end" sideOffset={6} className="w-56" onClick={() => setOpen(false)}>
        <UserDetails />
        <DropdownMenuSeparator />
        <DropdownMenuItem onSelect={() => push("/profile-setup")}>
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
