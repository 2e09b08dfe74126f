import { X } from "lucide-react";
import { type ComponentType, type ReactNode, useRef } from "react";
import { SideDrawer } from "~/core/chrome/side-drawer";
import { Button } from "~/ui/button";

interface SidebarDrawerProps {
  /** The same as beside a wide page. */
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
      // The publish dialog waits for the drawer to go, or it would give the focus back to a button that is no more.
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
