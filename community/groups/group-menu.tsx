import { Bell, BellOff, LogOut, Share2, Users } from "lucide-react";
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
import type { ChatGroupInfo } from "./group-info";
import { GroupInviteDialog } from "./group-invite-dialog";

interface GroupMenuProps {
  group: ChatGroupInfo;
  isMuted: boolean;
  canLeave: boolean;
  onMute: () => void;
  onUnmute: () => void;
  onLeave: () => void;
}

/** Begins open: it was fetched for a press on the button that it takes over. */
export function GroupMenu({ group, isMuted, canLeave, onMute, onUnmute, onLeave }: GroupMenuProps) {
  const [isOpen, setOpen] = useState(true);
  const [isLeaving, setLeaving] = useState(false);
  const [isInviting, setInviting] = useState(false);
  return (
    <>
      <DropdownMenu open={isOpen} onOpenChange={setOpen} modal={false}>
        <DropdownMenuTrigger asChild>
          <ChatMenuButton aria-label="Group actions" />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" className="w-48">
          <DropdownMenuItem asChild>
            <LocaleLink to={`/community/groups/${group.id}/members`}>
              <Users aria-hidden />
              Members
            </LocaleLink>
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={() => setInviting(true)}>
            <Share2 aria-hidden />
            Share invite link
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={isMuted ? onUnmute : onMute}>
            {isMuted ? <Bell aria-hidden /> : <BellOff aria-hidden />}
            {isMuted ? "Unmute" : "Mute notifications"}
          </DropdownMenuItem>
          {canLeave && (
            <>
              <DropdownMenuSeparator />
              <DropdownMenuItem className="text-sell" onSelect={() => setLeaving(true)}>
                <LogOut aria-hidden />
                Leave group
              </DropdownMenuItem>
            </>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmDialog
        open={isLeaving}
        onOpenChange={setLeaving}
        title={`Leave ${group.name}?`}
        text="You can re-join via invite."
        confirm="Leave group"
        busy="Leaving..."
        isBusy={false}
        onConfirm={() => {
          setLeaving(false);
          onLeave();
        }}
      />
      {isInviting && <GroupInviteDialog groupId={group.id} groupName={group.name} onClose={() => setInviting(false)} />}
    </>
  );
}
