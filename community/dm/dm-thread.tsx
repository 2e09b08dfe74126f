/*
 * Brings the parts of a conversation together: hooks supply the messages, reactions, presence,
 * typing and actions, and the header, the message list and the composer show them. The only state
 * kept here is the message being replied to, which the list sets and the composer shows and
 * clears. A block by the user reaches all three parts: it marks the header, hides the typing line
 * and disables the composer.
 */
import { MessageCircle } from "lucide-react";
import { useState } from "react";
import { ChatComposer } from "~/community/chat/chat-composer";
import type { DirectMessage } from "~/community/chat/chat-message";
import { ChatMessages } from "~/community/chat/chat-messages";
import { useReactions } from "~/community/chat/use-reactions";
import { useOnlineStatus } from "~/community/presence/use-online-status";
import { usePresenceHeartbeat } from "~/community/presence/use-presence-heartbeat";
import type { Address } from "~/core/locale/addresses";
import { useAuth } from "~/core/session/use-auth";
import { usePublicName } from "~/provider/use-public-name";
import { currentTime } from "~/ui/clock";
import { EmptyState } from "~/ui/empty-state";
import { personName } from "../people";
import { DmThreadHeader } from "./dm-thread-header";
import { TypingIndicator } from "./typing-indicator";
import { useDmActions } from "./use-dm-actions";
import { useDmThread } from "./use-dm-thread";
import { useDmTyping } from "./use-dm-typing";

/**
 * In milliseconds: 7 × 24 × 60 × 60 × 1000. It is added to the clock when the user chooses to
 * mute, not when the page is drawn, so a mute chosen on 1 March at 13:00 UTC ends on 8 March at
 * 13:00 UTC.
 */
const week = 604_800_000;

interface DmThreadProps {
  otherUserId: string;
  otherProfile: { full_name: string | null; username: string | null; avatar_url: string | null };
  backHref?: Address;
}

/** The conversation with one other person. */
export function DmThread({ otherUserId, otherProfile, backHref = "/community/dm" }: DmThreadProps) {
  const { user } = useAuth();
  usePresenceHeartbeat();
  const presence = useOnlineStatus(otherUserId);
  const { isOtherTyping, notifyTyping } = useDmTyping(otherUserId);
  // Serves the list twice: as the query, for loading and failure, and through `messages`, which
  // also holds those still being sent.
  const thread = useDmThread(otherUserId);
  const actions = useDmActions(otherUserId);
  // Only the user's own block hides the typing; being blocked by the other person doesn't matter
  // here.
  const isTyping = isOtherTyping && !actions.isBlocked;
  const { grouped, toggleReaction } = useReactions("direct", thread.messages);
  // Null while the next message answers none in particular.
  const [replyTo, setReplyTo] = useState<DirectMessage | null>(null);
  const otherName = personName(otherProfile);
  // If both have blocked each other, the composer names the user's own block, the one they can
  // lift. `usePublicName` is a hook although it is called among the props, so the composer mustn't
  // become conditional with that call inside.
  return (
    <>
      <DmThreadHeader
        fullName={otherProfile.full_name}
        username={otherProfile.username}
        avatarUrl={otherProfile.avatar_url}
        userId={otherUserId}
        isOnline={presence.isOnline}
        lastSeenAt={presence.lastSeenAt}
        isTyping={isTyping}
        isMuted={actions.isMuted}
        iBlockedThem={actions.isBlocked}
        backHref={backHref}
        onMute={() => actions.setMute(new Date(currentTime() + week))}
        onUnmute={() => actions.setMute(null)}
        onBlock={actions.blockUser}
        onUnblock={actions.unblockUser}
      />
      <ChatMessages
        query={thread}
        messages={thread.messages}
        myId={user?.id ?? ""}
        reactions={grouped}
        otherName={otherName}
        empty={
          <EmptyState
            icon={MessageCircle}
            title="No messages yet"
            text={`Send ${otherName} a message to start the conversation. Messages are visible only to the two of you.`}
            className="border-0"
          />
        }
        footer={
          // Its room is kept, so that the lines don't jump whenever somebody begins to type.
          <div className="-mb-3 flex h-8 items-end">{isTyping && <TypingIndicator name={otherName} />}</div>
        }
        onReply={setReplyTo}
        onEdit={(messageId, newContent) => actions.editMessage({ messageId, newContent })}
        onDelete={actions.deleteMessage}
        onReact={toggleReaction}
        onReport={(messageId, reason) => actions.reportMessage({ messageId, reason })}
      />
      <ChatComposer
        chat={otherUserId}
        onSend={actions.sendMessageAsync}
        onTyping={notifyTyping}
        replyTo={replyTo}
        onCancelReply={() => setReplyTo(null)}
        disabled={actions.isBlocked || actions.blockedByOther}
        disabledReason={
          actions.isBlocked
            ? "You blocked this user. Unblock to send messages."
            : "You can't send messages to this user."
        }
        isSending={actions.isSending}
        myName={usePublicName()}
        otherName={otherName}
      />
    </>
  );
}
