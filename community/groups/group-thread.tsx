/*
 * Shows a group's conversation: a header with a menu, the messages and a composer. Messages come
 * from useGroupThread, the user's rights and the writes from useChatGroupActions, and the chat
 * components get both as props. Replying links the list to the composer through replyTo: choosing
 * a message in the list sets it, and cancelling in the composer clears it. Membership and role
 * decide what is offered: whoever is no member gets a disabled composer, and so does a channel's
 * member who isn't an admin.
 */
import { BellOff, Lock, Megaphone, MessagesSquare } from "lucide-react";
import { useState } from "react";
import { ChatComposer } from "~/community/chat/chat-composer";
import { ChatHeader } from "~/community/chat/chat-header";
import { ChatMenuButton } from "~/community/chat/chat-menu-button";
import type { DirectMessage } from "~/community/chat/chat-message";
import { ChatMessages } from "~/community/chat/chat-messages";
import { useReactions } from "~/community/chat/use-reactions";
import { useReportMessage } from "~/community/chat/use-report-message";
import { usePresenceHeartbeat } from "~/community/presence/use-presence-heartbeat";
import { late } from "~/core/late";
import { LateMenu } from "~/core/late-menu";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { usePublicName } from "~/provider/use-public-name";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { currentTime } from "~/ui/clock";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { PersonAvatar } from "../person-avatar";
import type { ChatGroupInfo } from "./group-info";
import { useChatGroupActions } from "./use-chat-group-actions";
import { type GroupThreadMessage, useGroupThread } from "./use-group-thread";

/**
 * Brought in by a dynamic import, which keeps the menu and its dialogs out of the script that
 * shows the thread.
 */
const groupMenu = late(() => import("./group-menu").then((file) => file.GroupMenu));

/**
 * In milliseconds: 7 × 24 × 60 × 60 × 1000 = 604,800,000. Added to the current time, it gives the
 * end of a mute.
 */
const week = 604_800_000;
/**
 * The chat components pass messages typed as DirectMessage. The cast relies on the list being
 * filled from this group's thread, so this mustn't be used on messages from elsewhere.
 */
const senderOf = (message: DirectMessage) => (message as GroupThreadMessage).sender_name;

interface GroupThreadProps {
  group: ChatGroupInfo;
  /**
   * Where the header's back button leads; a caller that shows the thread in another place can
   * replace the group list.
   */
  backHref?: Address;
}

/** The conversation of a group, or a provider's channel, where only its admins write. */
export function GroupThread({ group, backHref = "/community/groups" }: GroupThreadProps) {
  const { user } = useAuth();
  usePresenceHeartbeat();
  const thread = useGroupThread(group.id);
  // Until the membership is read, isMember and isAdmin are false here, so a caller should have it
  // loaded before mounting this component, as GroupThreadPage does.
  const actions = useChatGroupActions(group.id);
  const report = useReportMessage("group");
  const { grouped, toggleReaction } = useReactions("group", thread.messages);
  // The message being answered. It belongs to one group: GroupThreadPage keys this component by
  // the group's id, so that moving to another group starts again with null.
  const [replyTo, setReplyTo] = useState<DirectMessage | null>(null);

  const isBroadcast = group.type === "broadcast";
  // False for everybody in an ordinary group; in a channel true except for admins. Membership is a
  // separate test: a stranger to an ordinary group has isReadOnly false, yet the composer is
  // disabled because isMember is false.
  const isReadOnly = isBroadcast && !actions.isAdmin;
  return (
    <>
      <ChatHeader
        back={{ href: backHref, label: "Back to groups" }}
        href={`/community/groups/${group.id}/members`}
        avatar={<PersonAvatar name={group.name} picture={group.avatarUrl} />}
        name={
          <>
            <span className="truncate">{group.name}</span>
            {isBroadcast && <Badge variant="outline">Channel</Badge>}
            {actions.isMuted && (
              <BellOff role="img" aria-label="Muted" className="size-3.5 shrink-0 text-muted-foreground" />
            )}
          </>
        }
        line={group.memberCount !== null && counted(group.memberCount, "member")}
        menu={
          <LateMenu script={groupMenu} button={(button) => <ChatMenuButton aria-label="Group actions" {...button} />}>
            {(GroupMenu) => (
              <GroupMenu
                group={group}
                isMember={actions.isMember}
                isMuted={actions.isMuted}
                // The owner of a channel can't leave it: nobody else could write there, and they would come back as an
                // ordinary member.
                canLeave={actions.isMember && !(isBroadcast && actions.isAdmin)}
                onMute={() => actions.setMute(new Date(currentTime() + week))}
                onUnmute={() => actions.setMute(null)}
                onLeave={actions.leaveGroup}
              />
            )}
          </LateMenu>
        }
      />
      <ChatMessages
        query={thread}
        messages={thread.messages}
        myId={user?.id ?? ""}
        reactions={grouped}
        senderNameOf={senderOf}
        hideReceipt
        className={isBroadcast ? "mx-auto max-w-2xl" : undefined}
        empty={
          actions.isMember ? (
            <EmptyState
              icon={isBroadcast ? Megaphone : MessagesSquare}
              title={isBroadcast ? "No broadcasts yet" : "No messages yet"}
              text={isReadOnly ? "Wait for the channel owner to post." : `Send the first message to ${group.name}.`}
              className="border-0"
            />
          ) : (
            <ForMembersOnly group={group} />
          )
        }
        onReply={setReplyTo}
        onEdit={actions.editMessage}
        onDelete={actions.deleteMessage}
        onReact={toggleReaction}
        onReport={(messageId, reason) => report({ messageId, reason })}
      />
      <ChatComposer
        chat={group.id}
        onSend={actions.sendMessageAsync}
        replyTo={replyTo}
        onCancelReply={() => setReplyTo(null)}
        disabled={!actions.isMember || isReadOnly}
        disabledReason={
          actions.isMember ? "Only the channel owner can post here" : "You're not a member of this channel"
        }
        isSending={actions.isSending}
        myName={usePublicName("You")}
        otherName={(replyTo && senderOf(replyTo)) || "Member"}
      />
    </>
  );
}

/** Says why nothing is to be read here: only members see the messages. */
const ForMembersOnly = ({ group }: { group: ChatGroupInfo }) => (
  <EmptyState
    icon={Lock}
    title="Only members can read this"
    text={group.providerId ? `Follow ${group.name}, or join through an invite link.` : "You can re-join via invite."}
    action={
      group.providerId && (
        <Button asChild variant="outline">
          <LocaleLink to={`/provider/${group.providerId}`}>Go to provider</LocaleLink>
        </Button>
      )
    }
    className="border-0"
  />
);
