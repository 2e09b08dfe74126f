/*
 * Turns one inbox row into a line of the chat list that links to the thread. Who sent the last
 * message decides what the line shows beside the preview: the user's own message gets a read
 * receipt and an unread count of 0, somebody else's gets the count and no receipt.
 */
import { ReadReceipt } from "~/community/chat/read-receipt";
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

/**
 * A `DmConversation` carries no delivery time, so the receipt gets null for it and has only the
 * read time to go by.
 */
export function DmConversationRow({ row, myId }: DmConversationRowProps) {
  const isMine = row.lastMessageSenderId === myId;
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
          {isMine && <ReadReceipt readAt={row.lastMessageReadAt} deliveredAt={null} className="shrink-0" />}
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
