/*
 * Draws the sticky bar above the page, with the ways to the menu, the search, the theme, the
 * notifications and the account. The parent opens the menu and the search, so the bar keeps no
 * open state for them. Which controls can be seen at a width is decided by CSS alone. The account
 * menu is part of the late script, so `LateMenu` gets a plain button besides the menu itself.
 */
import { Menu, Search } from "lucide-react";
import { BackButton } from "~/core/chrome/back-button";
import { menuTrigger } from "~/core/chrome/menu-trigger";
import { MobilePageTitle } from "~/core/chrome/mobile-page-title";
import { LateMenu } from "~/core/late-menu";
import { useHydrated } from "~/core/use-hydrated";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { DashboardLink } from "./dashboard-link";
import { frameMenus } from "./frame-menus";
import { FrameThemeToggle } from "./frame-theme-toggle";
import { KeyHint } from "./key-hint";
import { NotificationBell } from "./notification-bell";
import { UserAvatar } from "./user-avatar";

interface FrameHeaderProps {
  /**
   * Its button is hidden from the `lg` width up, where `AppSidebar` shows its column instead.
   */
  onMenu: () => void;
  /**
   * Shared by two buttons: the one that looks like a field from `md` up, and the icon below that
   * width. Neither takes any text; typing happens in what the parent opens.
   */
  onSearch: () => void;
}

export function FrameHeader({ onMenu, onSearch }: FrameHeaderProps) {
  // `navigator` is asked only after hydration, since the browser's first render has to match the
  // built markup. Until then the hint reads "Ctrl+K", on a Mac too; a platform of "MacIntel" then
  // turns it into "⌘K".
  const isMac = useHydrated() && navigator.platform.includes("Mac");
  // The button handed to `LateMenu` has the same label and classes as the trigger in
  // `HeaderUserMenu`. Change them together, or the control would differ once the real menu is
  // there.
  return (
    <header className="sticky top-0 z-30 border-b bg-sidebar pt-(--top-inset)">
      <div className="flex h-12 items-center gap-1 px-2 sm:px-3 lg:px-6">
        <Button
          variant="ghost"
          aria-label="Open menu"
          onClick={onMenu}
          className="size-9 shrink-0 p-0 max-md:mr-1.5 max-md:-ml-1.5 lg:hidden [&_svg]:size-4.5"
        >
          <Menu aria-hidden />
        </Button>
        <BackButton otherwise="/dashboard" />
        <MobilePageTitle />
        <DashboardLink mark={24} className="mr-4 hidden lg:flex" />
        <button
          type="button"
          onClick={onSearch}
          className="hidden h-8 w-full max-w-80 items-center gap-2 rounded-sm border bg-field px-2.5 text-xs text-muted-foreground transition-colors hover:text-foreground md:flex"
        >
          <Search aria-hidden className="size-3.5" />
          <span className="flex-1 text-left">Search...</span>
          <KeyHint>{isMac ? "⌘K" : "Ctrl+K"}</KeyHint>
        </button>
        <div className="-mr-1 ml-auto flex shrink-0 items-center gap-1">
          <Button
            variant="ghost"
            aria-label="Search"
            onClick={onSearch}
            className="size-9 p-0 md:hidden [&_svg]:size-4"
          >
            <Search aria-hidden />
          </Button>
          <FrameThemeToggle />
          <NotificationBell />
          <div className="relative p-1">
            <UserAvatar />
            <LateMenu
              script={frameMenus}
              button={(props) => (
                <button {...props} aria-label="User menu" className={cn(menuTrigger, "reach rounded-full")} />
              )}
            >
              {({ HeaderUserMenu }) => <HeaderUserMenu />}
            </LateMenu>
          </div>
        </div>
      </div>
    </header>
  );
}
