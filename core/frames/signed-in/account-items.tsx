import { LogOut, Settings, UserRound } from "lucide-react";
import { useAuth } from "~/core/session/use-auth";
import { DropdownMenuItem, DropdownMenuSeparator } from "~/ui/dropdown-menu";

interface AccountItemsProps {
  /** The two account menus lead to different profile pages. */
  profile: "/profile" | "/profile-setup";
  onOpen: (path: string) => void;
}

/** The items with which both of the signed-in frame's account menus end. */
export function AccountItems({ profile, onOpen }: AccountItemsProps) {
  // `signOut` changes the session here at once, so that `RequireAuth` leads to the sign-in page however slow the
  // backend is.
  const { signOut } = useAuth();
  return (
    <>
      <DropdownMenuItem onSelect={() => onOpen(profile)}>
        <UserRound aria-hidden />
        Profile
      </DropdownMenuItem>
      <DropdownMenuItem onSelect={() => onOpen("/settings")}>
        <Settings aria-hidden />
        Settings
      </DropdownMenuItem>
      <DropdownMenuSeparator />
      <DropdownMenuItem onSelect={() => void signOut()}>
        <LogOut aria-hidden />
        Sign out
      </DropdownMenuItem>
    </>
  );
}
