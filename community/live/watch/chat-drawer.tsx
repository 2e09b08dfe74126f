/*
 * Shows its children in a drawer at the right edge, built on a Radix dialog that isn't modal. The
 * caller owns isOpen, and the dialog only asks to be closed. Radix renders its own overlay just
 * for modal dialogs, so a plain div darkens the page.
 */
import { Dialog } from "radix-ui";
import type { ReactNode } from "react";

interface ChatDrawerProps {
  isOpen: boolean;
  /**
   * Called for Escape and for a press or focus outside the drawer.
   */
  onClose: () => void;
  children: ReactNode;
}

/** The chat of narrow screens, over the page. It closes when the focus goes elsewhere. */
export const ChatDrawer = ({ isOpen, onClose, children }: ChatDrawerProps) => (
  <Dialog.Root modal={false} open={isOpen} onOpenChange={(open) => !open && onClose()}>
    <Dialog.Portal>
      <div aria-hidden className="fixed inset-0 z-49 bg-black/60" />
      <Dialog.Content
        aria-describedby={undefined}
        className="fixed inset-y-0 right-0 z-50 flex w-80 max-w-full flex-col border-l bg-background pt-(--top-inset) pb-[env(safe-area-inset-bottom)] outline-hidden"
      >
        <Dialog.Title className="sr-only">Chat</Dialog.Title>
        {children}
      </Dialog.Content>
    </Dialog.Portal>
  </Dialog.Root>
);
