/*
 * Draws the header's account dropdown from the same details and items as the sidebar's. It passes
 * `push` on as it is, since no drawer has to close before the page changes.
 */
import { useState } from "react";
import { menuTrigger } from "~/core/chrome/menu-trigger";
import { useLocaleRouter } from "~/core/locale/navigation";
import { cn } from "~/ui/cn";
import { DropdownMenu, DropdownMenuContent, DropdownMenuSeparator, DropdownMenuTrigger } from "~/ui/dropdown-menu";
import { AccountItems } from "./account-items";
import { UserDetails } from "./user-details";

/** The header's account menu. Its profile entry leads to the public profile's fields, the sidebar's to the profile page. */
export function HeaderUserMenu() {
  const { push } = useLocaleRouter();
  // Open from the first render on, so mounting the component is what opens the menu. The state is
  // held here so that the click handler on the content can close it, too, wherever inside the
  // click lands.
  const [open, setOpen] = useState(true);

  return (
    <DropdownMenu open={open} onOpenChange={setOpen} modal={false}>
      <DropdownMenuTrigger aria-label="User menu" className={cn(menuTrigger, "reach rounded-full")} />
      <DropdownMenuContent align="end" sideOffset={6} className="w-56" onClick={() => setOpen(false)}>
        <UserDetails />
        <DropdownMenuSeparator />
        <AccountItems profile="/profile-setup" onOpen={push} />
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
