/*
 * Offers what the user can do about the other person of a conversation. Blocking first asks in a
 * dialog, while unblocking and muting call their handlers at once. Whether the person is muted or
 * blocked comes from the props, so the items change only when the parent passes new values.
 */
import { Ban, User } from "lucide-react";
import { useState } from "react";
import { ChatMenu, MuteItem } from "~/community/chat/chat-menu";
import { LocaleLink } from "~/core/locale/locale-link";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { DropdownMenuItem, DropdownMenuSeparator } from "~/ui/dropdown-menu";

interface ConversationMenuProps {
  name: string;
  userId: string;
  isMuted: boolean;
  /**
   * Decides both the label of the last item and whether choosing it asks first.
   */
  iBlockedThem: boolean;
  onMute: () => void;
  onUnmute: () => void;
  onBlock: () => void;
  onUnblock: () => void;
}

export function ConversationMenu({ name, userId, isMuted, iBlockedThem, ...on }: ConversationMenuProps) {
  const [asks, setAsks] = useState(false);
  return (
    <>
      <ChatMenu name="Conversation actions">
        <DropdownMenuItem asChild>
          <LocaleLink to={`/u/${userId}`}>
            <User aria-hidden />
            View profile
          </LocaleLink>
        </DropdownMenuItem>
        <MuteItem isMuted={isMuted} onMute={on.onMute} onUnmute={on.onUnmute} />
        <DropdownMenuSeparator />
        <DropdownMenuItem className="text-sell" onSelect={() => (iBlockedThem ? on.onUnblock() : setAsks(true))}>
          <Ban aria-hidden />
          {iBlockedThem ? "Unblock user" : "Block user"}
        </DropdownMenuItem>
      </ChatMenu>
      <ConfirmDialog
        open={asks}
        onOpenChange={setAsks}
        title={`Block ${name}?`}
        text="They won't be able to message you."
        confirm="Block"
        busy="Blocking..."
        isBusy={false}
        onConfirm={() => {
          // The dialog closes before the block is requested and doesn't wait for the outcome,
          // which is why its `isBusy` can stay false.
          setAsks(false);
          on.onBlock();
        }}
      />
    </>
  );
}
