/*
 * Draws one chat of the list and decides what a press on it does. With a topic the row is an
 * ordinary link that also marks the conversation as read; without one the press is taken over and
 * openGroup gets the group's id instead.
 */
import { Megaphone } from "lucide-react";
import { timeBetween } from "~/ui/format/dates";
import { initialColor } from "~/ui/initials";
import { Portrait } from "~/ui/portrait";
import { ChatListRow } from "../chat-list-row";
import { LockMark } from "../group-marks";
import type { ChatListEntry } from "./forum-groups";
import { useMarkGroupRead } from "./use-group-unread-counts";
import { useOpenGroup } from "./use-open-group";

/** Opens a conversation and marks it as read. A group that has no conversation yet gets one when it is opened. */
export function ForumChatRow({ entry, unreadCount = 0 }: { entry: ChatListEntry; unreadCount?: number }) {
  const markGroupRead = useMarkGroupRead();
  const { openGroup, isOpening } = useOpenGroup();
  return (
    <ChatListRow
      href={entry.topicId ? `/forum/${entry.topicId}` : "/community/explore"}
      onPress={(event) => {
        // Returns without stopping the event, so the browser or router still follows the link to
        // the topic.
        if (entry.topicId) return markGroupRead(entry.topicId);
        // The address of such a row is only a stand-by for the link, so following it must be
        // stopped before the group is opened.
        event.preventDefault();
        // A row has no disabled state as a button does, so further presses are ignored here while
        // the group is being opened.
        if (!isOpening(entry.categoryId)) void openGroup(entry.categoryId);
      }}
      avatar={
        <span className="relative shrink-0">
          <Portrait
            name={entry.name}
            picture={entry.avatarUrl}
            className="size-12.5"
            color={initialColor(entry.name)}
          />
          {entry.isBroadcast && (
            <span className="absolute -right-0.5 -bottom-0.5 rounded-full border bg-card p-1">
              <Megaphone role="img" aria-label="Broadcast only" className="size-3 text-primary" />
            </span>
          )}
        </span>
      }
      name={entry.name}
      mark={entry.isLocked && <LockMark label="Subscribers only" />}
      time={timeBetween(entry.lastActivity)}
      preview={<span className="truncate">{entry.lastMessage ?? "No messages yet"}</span>}
      unread={unreadCount}
    />
  );
}
