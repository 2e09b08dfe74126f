import { LogOut, Settings, UserRound } from "lucide-react";
import { useState } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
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
  const { push } = useLocaleRouter();
  // The guard around the shell then leads to the sign-in page at once, however slow the backend is.
  const { signOut } = useAuth();
  const [open, setOpen] = useState(false);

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
        <DropdownMenuItem onSelect={() => void signOut()}>
          <LogOut aria-hidden />
          Sign out
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
