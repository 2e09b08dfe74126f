import { X } from "lucide-react";
import { Dialog } from "radix-ui";
import { useEffect, useEffectEvent, useRef } from "react";
import { useIsLargeScreen } from "~/core/screen-width";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { modalBackdrop } from "~/ui/modal-style";
import { useReturnFocus } from "~/ui/use-return-focus";
import { SidebarContent } from "./sidebar-content";

interface SidebarDrawerProps {
  isOpen: boolean;
  onClose: () => void;
  onPublish: () => void;
}

/** The sidebar of narrow screens: it slides in over the page. */
export function SidebarDrawer({ isOpen, onClose, onPublish }: SidebarDrawerProps) {
  const isLarge = useIsLargeScreen();
  const close = useEffectEvent(onClose);
  const publishNext = useRef(false);
  const focus = useReturnFocus({
    // The publish dialog waits for the drawer to go, or it would give the focus back to a button that is no more.
    onCloseAutoFocus: () => {
      if (publishNext.current) onPublish();
      publishNext.current = false;
    },
  });

  // An open drawer that the window has outgrown would go on holding the keyboard, unseen.
  useEffect(() => {
    if (isLarge) close();
  }, [isLarge]);

  return (
    <Dialog.Root open={isOpen} onOpenChange={(open) => !open && onClose()}>
      <Dialog.Portal>
        <Dialog.Overlay className={cn(modalBackdrop, "bg-black/60 lg:hidden")} />
        <Dialog.Content
          aria-describedby={undefined}
          {...focus}
          className="drawer-motion fixed inset-y-0 left-0 z-50 flex w-50 flex-col border-r border-sidebar-border bg-sidebar pt-(--top-inset) pb-[env(safe-area-inset-bottom)] outline-hidden lg:hidden"
        >
          <Dialog.Title className="sr-only">Menu</Dialog.Title>
          <SidebarContent
            onLeave={onClose}
            onPublish={() => {
              publishNext.current = true;
              onClose();
            }}
            control={
              <Button variant="ghost" size="icon" aria-label="Close menu" onClick={onClose}>
                <X aria-hidden />
              </Button>
            }
          />
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}
