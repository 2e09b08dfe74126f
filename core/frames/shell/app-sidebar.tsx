/*
 * Shows the same `SidebarContent` in two places: an `aside` in the page's flow and a dialog that
 * slides over it, with `lg:` classes deciding which can be seen. The `aside` keeps its own
 * collapsed state, whereas the drawer is opened and closed by the parent through `isOpen` and
 * `onClose`. A media query listener closes the drawer once the window becomes wide.
 */
import { ChevronLeft, ChevronRight, X } from "lucide-react";
import { Dialog } from "radix-ui";
import { useEffect, useEffectEvent, useState } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { modalBackdrop } from "~/ui/modal-style";
import { SidebarContent } from "./sidebar-content";

/**
 * Has to name the same width as the `lg:` classes below. Otherwise the drawer could be hidden
 * while still open, or closed while still in use.
 */
const wideScreen = "(min-width: 1024px)";

interface AppSidebarProps {
  /** Whether the drawer of narrow screens is open. */
  isOpen: boolean;
  onClose: () => void;
}

/** The menu of the active role: beside the page on wide screens, a drawer over it on narrow ones. */
export function AppSidebar({ isOpen, onClose }: AppSidebarProps) {
  // Concerns the wide menu only: the drawer isn't given it and has a close button in place of the
  // chevron.
  const [collapsed, setCollapsed] = useState(false);
  // Calls the `onClose` of the latest render, so the listener below is added once, even if the
  // parent passes a new function each time.
  const close = useEffectEvent(onClose);

  // An open drawer that the window has outgrown would go on holding the keyboard, unseen.
  useEffect(() => {
    const media = window.matchMedia(wideScreen);
    const grown = () => {
      // `change` fires both ways. From 900px to 1100px `matches` is true and the drawer closes; on
      // the way back nothing happens.
      if (media.matches) close();
    };
    media.addEventListener("change", grown);
    return () => media.removeEventListener("change", grown);
  }, []);

  const Chevron = collapsed ? ChevronRight : ChevronLeft;
  return (
    <>
      <aside
        className={cn(
          "sticky top-0 hidden h-dvh w-50 shrink-0 flex-col border-r border-sidebar-border bg-sidebar pt-[env(safe-area-inset-top)] transition-[width] lg:flex",
          collapsed && "w-14",
        )}
      >
        <SidebarContent
          collapsed={collapsed}
          onLeave={() => {}}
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
      <Dialog.Root open={isOpen} onOpenChange={(open) => !open && onClose()}>
        <Dialog.Portal>
          <Dialog.Overlay className={cn(modalBackdrop, "bg-black/60 lg:hidden")} />
          <Dialog.Content
            aria-describedby={undefined}
            className="drawer-motion fixed inset-y-0 left-0 z-50 flex w-50 flex-col border-r border-sidebar-border bg-sidebar pt-[env(safe-area-inset-top)] pb-[env(safe-area-inset-bottom)] outline-hidden lg:hidden"
          >
            <Dialog.Title className="sr-only">Menu</Dialog.Title>
            <SidebarContent
              onLeave={onClose}
              control={
                <Button variant="ghost" size="icon" aria-label="Close menu" onClick={onClose}>
                  <X aria-hidden />
                </Button>
              }
            />
          </Dialog.Content>
        </Dialog.Portal>
      </Dialog.Root>
    </>
  );
}
