/*
 * Lists the three choices of theme and hands the chosen one to `setSiteTheme`. `ThemeToggle`
 * imports it dynamically; a static import anywhere on the first page would load the menu's code
 * with it.
 */
import { Monitor, Moon, Sun } from "lucide-react";
import type { ReactNode } from "react";
import { setSiteTheme } from "~/core/theme/theme";
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from "~/ui/dropdown-menu";

/** Opens as soon as it appears: it was fetched because somebody pressed the button, which `trigger` now replaces. */
export function ThemeMenu({ trigger }: { trigger: ReactNode }) {
  // `asChild` turns the given button itself into the trigger, so `trigger` must be a single
  // element that accepts props and a ref.
  return (
    <DropdownMenu defaultOpen modal={false}>
      <DropdownMenuTrigger asChild>{trigger}</DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem onSelect={() => setSiteTheme("light")}>
          <Sun aria-hidden />
          Light
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => setSiteTheme("dark")}>
          <Moon aria-hidden />
          Dark
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => setSiteTheme("system")}>
          <Monitor aria-hidden />
          System
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
