import { Bell, BellOff } from "lucide-react";
import { type ReactNode, useState } from "react";
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from "~/ui/dropdown-menu";
import { ChatMenuButton } from "./chat-menu-button";

/**
 * What can be done with a conversation. Begins open: it is fetched when its button is pressed, and takes that button's
 * place.
 */
export function ChatMenu({ name, children }: { name: string; children: ReactNode }) {
  const [isOpen, setOpen] = useState(true);
  return (
    <DropdownMenu open={isOpen} onOpenChange={setOpen} modal={false}>
      <DropdownMenuTrigger asChild>
        <ChatMenuButton aria-label={name} />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="w-48">
        {children}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

interface MuteItemProps {
  isMuted: boolean;
  onMute: () => void;
  onUnmute: () => void;
}

export const MuteItem = ({ isMuted, onMute, onUnmute }: MuteItemProps) => (
  <DropdownMenuItem onSelect={isMuted ? onUnmute : onMute}>
    {isMuted ? <Bell aria-hidden /> : <BellOff aria-hidden />}
    {isMuted ? "Unmute" : "Mute notifications"}
  </DropdownMenuItem>
);
