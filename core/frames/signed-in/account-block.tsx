/*
 * Lays out avatar, name and view in a row and covers it with the button of the account menu.
 * `menuTrigger` places that button absolutely, so the row has to stay `relative` for the whole
 * block to open the menu. `LateMenu` takes the menu's component from `frameMenus`, and `onLeave`
 * is handed on to it.
 */
import { ChevronDown } from "lucide-react";
import { menuTrigger } from "~/core/chrome/menu-trigger";
import { LateMenu } from "~/core/late-menu";
import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { cn } from "~/ui/cn";
import { frameMenus } from "./frame-menus";
import { UserAvatar } from "./user-avatar";

interface AccountBlockProps {
  /**
   * Leaves only the avatar, centred; the menu's button still covers it and keeps its `aria-label`.
   */
  collapsed: boolean;
  /** Runs when the menu leads to another page. */
  onLeave?: () => void;
}

/** The sidebar's account block: who is signed in, in which view, and under it the account menu. */
export function AccountBlock({ collapsed, onLeave }: AccountBlockProps) {
  const { user } = useAuth();
  const { isProvider } = useRole();
  return (
    <div className={cn("relative flex h-11 items-center gap-2 px-1.5", collapsed && "justify-center px-0")}>
      <UserAvatar />
      {!collapsed && (
        <>
          <div className="min-w-0 flex-1">
            <p className="truncate text-xs font-medium text-sidebar-foreground">{displayName(user)}</p>
            {isProvider && <p className="truncate text-xs text-sidebar-muted">Provider view</p>}
          </div>
          <ChevronDown aria-hidden className="size-3.5 shrink-0 text-sidebar-muted" />
        </>
      )}
      <LateMenu
        script={frameMenus}
        button={(props) => <button {...props} aria-label="Account menu" className={cn(menuTrigger, "rounded-md")} />}
      >
        {({ AccountMenu }) => <AccountMenu onLeave={onLeave} />}
      </LateMenu>
    </div>
  );
}
