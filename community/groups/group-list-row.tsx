/*
 * Turns a group's summary into one row of the group list, linking to its thread. The last message
 * drives most of it: without one there is no time, the preview reads "No messages yet" and the
 * unread count passed on is 0.
 */
import { Megaphone } from "lucide-react";
import type { ChatGroupSummary } from "../chat-groups";
import { ChatListRow } from "../chat-list-row";
import { chatTime } from "../chat-time";
import { MessagePreview } from "../message-preview";
import { PersonAvatar } from "../person-avatar";

interface GroupListRowProps {
  row: ChatGroupSummary;
  myId: string;
}

export function GroupListRow({ row, myId }: GroupListRowProps) {
  const { lastMessage } = row;
  // False too when there is no last message. When the user wrote last, the sender's name is
  // dropped and the count is forced to 0: an unreadCount of 3 is then passed on as 0.
  const isMine = lastMessage?.senderId === myId;
  return (
    <ChatListRow
      href={`/community/groups/${row.groupId}`}
      avatar={<PersonAvatar name={row.name} picture={row.avatarUrl} className="size-10" />}
      name={row.name}
      mark={
        row.type === "broadcast" && (
          <Megaphone role="img" aria-label="Channel" className="size-3.5 shrink-0 text-primary" />
        )
      }
      isMuted={row.isMuted}
      time={lastMessage ? chatTime(lastMessage.createdAt) : undefined}
      preview={
        lastMessage ? (
          <>
            {lastMessage.senderName && !isMine && (
              <span className="max-w-32 shrink-0 truncate font-medium">{lastMessage.senderName}:</span>
            )}
            <MessagePreview {...lastMessage} />
          </>
        ) : (
          "No messages yet"
        )
      }
      unread={lastMessage && !isMine ? row.unreadCount : 0}
    />
  );
}
