import { Dialog } from "radix-ui";
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useIsLargeScreen } from "~/core/screen-width";
import { cn } from "~/ui/cn";
import { modalBackdrop } from "~/ui/modal-style";
import { useReturnFocus } from "~/ui/use-return-focus";

interface SideDrawerProps {
  isOpen: boolean;
  onClose: () => void;
  /** Runs when the drawer has disappeared, before the focus returns to the button that opened it. */
  onGone?: () => void;
  className?: string;
  children: ReactNode;
}

/** The sidebar of narrow screens: it slides in over the page. */
export function SideDrawer({ isOpen, onClose, onGone, className, children }: SideDrawerProps) {
  const isLarge = useIsLargeScreen();
  const close = useEffectEvent(onClose);
  const focus = useReturnFocus({ onCloseAutoFocus: onGone });

  // When the window becomes wide the drawer is hidden. Left open, it would still hold the keyboard's focus.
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
          className={cn(
            "drawer-motion fixed inset-y-0 left-0 z-50 flex w-50 flex-col border-r border-sidebar-border bg-sidebar pt-(--top-inset) pb-[env(safe-area-inset-bottom)] outline-hidden lg:hidden",
            className,
          )}
        >
          <Dialog.Title className="sr-only">Menu</Dialog.Title>
          {children}
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}
