import { X } from "lucide-react";
import { useRef } from "react";
import { SideDrawer } from "~/core/chrome/side-drawer";
import { Button } from "~/ui/button";
import { SidebarContent } from "./sidebar-content";

interface SidebarDrawerProps {
  isOpen: boolean;
  onClose: () => void;
  onPublish: () => void;
}

/** The signed-in frame's sidebar on narrow screens. */
export function SidebarDrawer({ isOpen, onClose, onPublish }: SidebarDrawerProps) {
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
    </SideDrawer>
  );
}
