/*
 * Offers the actions on a group in a dropdown and holds the two dialogs they open. The dialogs sit
 * beside the menu, not inside it, so they don't depend on the menu staying open after a choice.
 * Muting and leaving are passed up to the caller through callbacks, while the open state of the
 * dialogs is kept here.
 */
import { LogOut, Share2, Users } from "lucide-react";
import { useState } from "react";
import { ChatMenu, MuteItem } from "~/community/chat/chat-menu";
import { LocaleLink } from "~/core/locale/locale-link";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { DropdownMenuItem, DropdownMenuSeparator } from "~/ui/dropdown-menu";
import type { ChatGroupInfo } from "./group-info";
import { GroupInviteDialog } from "./group-invite-dialog";

interface GroupMenuProps {
  group: ChatGroupInfo;
  isMember: boolean;
  isMuted: boolean;
  /**
   * Separate from isMember because a member may be kept from leaving, as a channel's admin is in
   * GroupThread.
   */
  canLeave: boolean;
  onMute: () => void;
  onUnmute: () => void;
  onLeave: () => void;
}

/** What can be done with a group. Somebody who isn't a member, or has just been removed, can only see who is in it. */
export function GroupMenu({ group, isMember, isMuted, canLeave, onMute, onUnmute, onLeave }: GroupMenuProps) {
  const [isLeaving, setLeaving] = useState(false);
  // Mounts the invite dialog just while it is open, whereas the leave dialog stays mounted and is
  // switched by its open prop.
  const [isInviting, setInviting] = useState(false);
  return (
    <>
      <ChatMenu name="Group actions">
        <DropdownMenuItem asChild>
          <LocaleLink to={`/community/groups/${group.id}/members`}>
            <Users aria-hidden />
            Members
          </LocaleLink>
        </DropdownMenuItem>
        {isMember && (
          <>
            <DropdownMenuItem onSelect={() => setInviting(true)}>
              <Share2 aria-hidden />
              Share invite link
            </DropdownMenuItem>
            <MuteItem isMuted={isMuted} onMute={onMute} onUnmute={onUnmute} />
          </>
        )}
        {canLeave && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuItem className="text-sell" onSelect={() => setLeaving(true)}>
              <LogOut aria-hidden />
              Leave group
            </DropdownMenuItem>
          </>
        )}
      </ChatMenu>
      <ConfirmDialog
        open={isLeaving}
        onOpenChange={setLeaving}
        title={`Leave ${group.name}?`}
        text="You can re-join via invite."
        confirm="Leave group"
        busy="Leaving..."
        isBusy={false}
        onConfirm={() => {
          // Closes first and doesn't wait for the result, which is why isBusy can stay false;
          // telling the user the outcome falls to whoever supplied onLeave.
          setLeaving(false);
          onLeave();
        }}
      />
      {isInviting && <GroupInviteDialog groupId={group.id} groupName={group.name} onClose={() => setInviting(false)} />}
    </>
  );
}
