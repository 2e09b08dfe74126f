import { X } from "lucide-react";
import { type ComponentType, type ReactNode, useRef } from "react";
import { SideDrawer } from "~/core/chrome/side-drawer";
import { Button } from "~/ui/button";

interface SidebarDrawerProps {
  /** The component that the sidebar of wide screens shows, too. */
  Content: ComponentType<{ control: ReactNode; onLeave: () => void; onPublish: () => void }>;
  isOpen: boolean;
  onClose: () => void;
  onPublish: () => void;
}

/** The signed-in frame's sidebar on narrow screens. */
export function SidebarDrawer({ Content, isOpen, onClose, onPublish }: SidebarDrawerProps) {
  const publishNext = useRef(false);
  return (
    <SideDrawer
      isOpen={isOpen}
      onClose={onClose}
      // The publish dialog opens after the drawer has gone. Otherwise the focus would return to a button of the drawer
      // when the dialog closes.
      onGone={() => {
        if (publishNext.current) onPublish();
        publishNext.current = false;
      }}
    >
      <Content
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
    </SideDrawer>
  );
}
