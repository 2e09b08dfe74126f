/*
 * Turns a conversation or a chat group into the list row that both share, for the community's
 * start page. Each component picks the address, picture, name, preview and unread count from its
 * summary and leaves the layout to ChatListRow. Neither shows unread messages when the last
 * message is the user's own.
 */
import { Megaphone } from "lucide-react";
import { otherName } from "~/community/dm/dm-conversation-row";
import { timeBetween } from "~/ui/format/dates";
import type { ChatGroupSummary } from "../chat-groups";
import { ChatListRow } from "../chat-list-row";
import type { DmConversation } from "../dm-inbox";
import { MessagePreview } from "../message-preview";
import { isOnline } from "../people";
import { PersonAvatar } from "../person-avatar";

/**
 * Message types that are shown by a label instead of their content. A type that isn't listed here
 * falls back to the content.
 */
const attachments = new Map([
  ["image", "📷 Photo"],
  ["audio", "🎙️ Voice"],
]);

/**
 * A deleted last message is checked for first, so a deleted photo reads "Message deleted" and not
 * "📷 Photo".
 */
export const CommunityPersonRow = ({ row, myId }: { row: DmConversation; myId: string }) => (
  <ChatListRow
    href={`/community/dm/${row.otherUserId}`}
    avatar={
      <PersonAvatar name={otherName(row)} picture={row.otherAvatarUrl} isOnline={isOnline(row.otherLastSeenAt)} />
    }
    name={otherName(row)}
    preview={
      <span className="truncate">
        {row.lastMessageDeletedAt
          ? "Message deleted"
          : (attachments.get(row.lastMessageType) ?? row.lastMessageContent)}
      </span>
    }
    unread={row.lastMessageSenderId === myId ? 0 : row.unreadCount}
  />
);

/**
 * Without a last message the row says so and shows 0 unread, whatever unreadCount holds.
 */
export function CommunityGroupRow({ row, myId }: { row: ChatGroupSummary; myId: string }) {
  const { lastMessage } = row;
  return (
    <ChatListRow
      href={`/community/groups/${row.groupId}`}
      avatar={<PersonAvatar name={row.name} picture={row.avatarUrl} />}
      name={row.name}
      mark={
        row.type === "broadcast" && (
          <Megaphone role="img" aria-label="Channel" className="size-3.5 shrink-0 text-primary" />
        )
      }
      preview={
        lastMessage ? (
          <>
            <MessagePreview {...lastMessage} />
            <span className="shrink-0 text-muted-foreground">· {timeBetween(lastMessage.createdAt)}</span>
          </>
        ) : (
          "No messages yet"
        )
      }
      unread={lastMessage && lastMessage.senderId !== myId ? row.unreadCount : 0}
    />
  );
}
