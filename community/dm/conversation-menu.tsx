import { Ban, Bell, BellOff, User } from "lucide-react";
import { useState } from "react";
import { ChatMenuButton } from "~/community/chat/chat-menu-button";
import { LocaleLink } from "~/core/locale/locale-link";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";

interface ConversationMenuProps {
  name: string;
  userId: string;
  isMuted: boolean;
  iBlockedThem: boolean;
  onMute: () => void;
  onUnmute: () => void;
  onBlock: () => void;
  onUnblock: () => void;
}

/** Begins open: it was fetched for a press on the button that it takes over. */
export function ConversationMenu({ name, userId, isMuted, iBlockedThem, ...on }: ConversationMenuProps) {
  const [isOpen, setOpen] = useState(true);
  const [asks, setAsks] = useState(false);
  return (
    <>
      <DropdownMenu open={isOpen} onOpenChange={setOpen} modal={false}>
        <DropdownMenuTrigger asChild>
          <ChatMenuButton aria-label="Conversation actions" />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" className="w-48">
          <DropdownMenuItem asChild>
            <LocaleLink to={`/u/${userId}`}>
              <User aria-hidden />
              View profile
            </LocaleLink>
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={isMuted ? on.onUnmute : on.onMute}>
            {isMuted ? <Bell aria-hidden /> : <BellOff aria-hidden />}
            {isMuted ? "Unmute" : "Mute notifications"}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem className="text-sell" onSelect={() => (iBlockedThem ? on.onUnblock() : setAsks(true))}>
            <Ban aria-hidden />
            {iBlockedThem ? "Unblock user" : "Block user"}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmDialog
        open={asks}
        onOpenChange={setAsks}
        title={`Block ${name}?`}
        text="They won't be able to message you."
        confirm="Block"
        busy="Blocking..."
        isBusy={false}
        onConfirm={() => {
          setAsks(false);
          on.onBlock();
        }}
      />
    </>
  );
}
