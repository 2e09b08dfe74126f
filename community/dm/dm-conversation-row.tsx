import { Check, CheckCheck } from "lucide-react";
import { ChatListRow } from "../chat-list-row";
import { chatTime } from "../chat-time";
import type { DmConversation } from "../dm-inbox";
import { MessagePreview } from "../message-preview";
import { isOnline, personName } from "../people";
import { PersonAvatar } from "../person-avatar";

/** What the other person of a conversation is called. */
export const otherName = (row: DmConversation) =>
  personName({ full_name: row.otherFullName, username: row.otherUsername });

interface DmConversationRowProps {
  row: DmConversation;
  myId: string;
}

export function DmConversationRow({ row, myId }: DmConversationRowProps) {
  const isMine = row.lastMessageSenderId === myId;
  const Ticks = row.lastMessageReadAt ? CheckCheck : Check;
  return (
    <ChatListRow
      href={`/community/dm/${row.otherUserId}`}
      avatar={
        <PersonAvatar
          name={otherName(row)}
          picture={row.otherAvatarUrl}
          isOnline={isOnline(row.otherLastSeenAt)}
          className="size-10"
        />
      }
      name={otherName(row)}
      isMuted={row.isMuted}
      time={chatTime(row.lastMessageCreatedAt)}
      preview={
        <>
          {isMine && (
            <Ticks
              role="img"
              aria-label={row.lastMessageReadAt ? "Read" : "Sent"}
              className={row.lastMessageReadAt ? "size-3.5 shrink-0 text-primary" : "size-3.5 shrink-0"}
            />
          )}
          <MessagePreview
            content={row.lastMessageContent}
            messageType={row.lastMessageType}
            deletedAt={row.lastMessageDeletedAt}
          />
        </>
      }
      unread={isMine ? 0 : row.unreadCount}
    />
  );
}
