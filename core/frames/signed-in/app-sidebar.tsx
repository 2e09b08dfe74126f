/*
 * Shows the role's menu in two forms that share `SidebarContent`: a column from the `lg` width up,
 * and a drawer out of the late script. The parent holds whether the drawer and the signal dialog
 * are open, while the collapsed state lives here. A press on publish in either form reports `true`
 * through `onPublishing`, and the dialog opens when that comes back as `isPublishing`.
 */
import { ChevronLeft, ChevronRight } from "lucide-react";
import { useState } from "react";
import { useLate } from "~/core/late";
import { useRole } from "~/core/session/use-role";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { frameMenus } from "./frame-menus";
import { SidebarContent } from "./sidebar-content";

interface AppSidebarProps {
  /** Whether the drawer of narrow screens is open. */
  isOpen: boolean;
  onClose: () => void;
  /** Whether a provider is writing a new signal. */
  isPublishing: boolean;
  onPublishing: (isPublishing: boolean) => void;
}

/** The menu of the active role: beside the page on wide screens, a drawer over it on narrow ones. */
export function AppSidebar({ isOpen, onClose, isPublishing, onPublishing }: AppSidebarProps) {
  const [collapsed, setCollapsed] = useState(false);
  // Also guards the dialog below: in the follower's view it isn't mounted, even if `isPublishing`
  // is still true.
  const { isProvider } = useRole();
  // Either flag asks for the script. Until `menus` is there nothing can open, but the flag stays
  // set, so the drawer or dialog is drawn open when the script arrives.
  const { data: menus } = useLate(frameMenus, isOpen || isPublishing);
  const publish = () => onPublishing(true);

  const Chevron = collapsed ? ChevronRight : ChevronLeft;
  return (
    <>
      <aside
        className={cn(
          "sticky top-0 hidden h-dvh w-50 shrink-0 flex-col border-r border-sidebar-border bg-sidebar pt-(--top-inset) transition-[width] lg:flex",
          collapsed && "w-14",
        )}
      >
        <SidebarContent
          collapsed={collapsed}
          onPublish={publish}
          control={
            <Button
              variant="ghost"
              size="icon-sm"
              aria-label={collapsed ? "Expand sidebar" : "Collapse sidebar"}
              onClick={() => setCollapsed(!collapsed)}
            >
              <Chevron aria-hidden />
            </Button>
          }
        />
      </aside>
      {menus && <menus.SidebarDrawer Content={SidebarContent} isOpen={isOpen} onClose={onClose} onPublish={publish} />}
      {menus && isProvider && <menus.PostSignalDialog open={isPublishing} onOpenChange={onPublishing} />}
    </>
  );
}
