/*
 * Loads the newest messages of two people, keeps them current, adds those still being sent and
 * marks what the user sees as read. The query, the live updates and the outgoing messages meet
 * through one key from `threadKey`, so all three have to use the same one. Read marks rest on the
 * loaded messages alone, and only while the chat is in sight.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import type { DirectMessage } from "~/community/chat/chat-message";
import { useOutgoing, withOutgoing } from "~/community/chat/outgoing";
import { sameRows } from "~/community/chat/same-rows";
import { getBackendClient } from "~/core/backend/client";
import { firstRows } from "~/core/backend/rows";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";
import { useIsInSight, useNoteSeen } from "../seen-chats";

export const messageColumns =
  "id, sender_id, recipient_id, content, message_type, image_url, audio_url, reply_to_id, read_at, delivered_at, deleted_at, edited_at, edit_count, created_at, updated_at, reply_to:reply_to_id(id, content, sender_id, deleted_at)";

const mostMessages = 200;

/**
 * The limit is part of the key, so threads read with different limits are cached apart.
 */
export const threadKey = (userId: string | undefined, otherUserId: string, limit = mostMessages) => [
  "chat-thread",
  userId,
  otherUserId,
  limit,
];

const dmThread = (userId: string | undefined, otherUserId: string, limit: number) =>
  queryOptions({
    queryKey: threadKey(userId, otherUserId, limit),
    meta: { shows: ["direct_messages"] },
    queryFn: userId
      ? async (): Promise<DirectMessage[]> => {
          // Sorted newest first so that the limit cuts off the oldest, then reversed for display.
          // Of 250 messages with a limit of 200, this gives the 51st to the 250th; sorting oldest
          // first would give the 1st to the 200th.
          const newest = await firstRows(limit, (most) =>
            getBackendClient()
              .from("direct_messages")
              .select(messageColumns)
              .or(
                `and(sender_id.eq.${userId},recipient_id.eq.${otherUserId}),and(sender_id.eq.${otherUserId},recipient_id.eq.${userId})`,
              )
              .order("created_at", { ascending: false })
              .limit(most),
          );
          return newest.reverse();
        }
      : skipToken,
    staleTime: 5000,
    structuralSharing: sameRows,
  });

/**
 * Marks the messages that the user sees as read, and all earlier ones, also those that the page hasn't loaded. A mark
 * that gets lost is made up for by the next one.
 */
function useReadMarks(messages: DirectMessage[] | undefined, userId: string | undefined): void {
  useEffect(() => {
    // The latest message to the user that lacks either mark is enough, since the update below
    // reaches back from its `created_at`. Messages to oneself are left out.
    const unread = messages?.findLast(
      (message) =>
        message.recipient_id === userId &&
        message.sender_id !== userId &&
        !message.deleted_at &&
        !(message.read_at && message.delivered_at),
    );
    // This also ends the cycle: once the marks come back with new data, no message is found and no
    // further update goes out.
    if (!unread) return;
    const now = rightNow().toISOString();
    // Supabase sends a request only when `then` is called, so the last call is needed although
    // nobody uses the result.
    getBackendClient()
      .from("direct_messages")
      .update({ read_at: now, delivered_at: now, is_read: true })
      .match({ sender_id: unread.sender_id, recipient_id: unread.recipient_id })
      .is("deleted_at", null)
      .or("read_at.is.null,delivered_at.is.null")
      .lte("created_at", unread.created_at)
      .then(undefined, () => {});
  }, [messages, userId]);
}

/** The newest messages between the user and somebody else, oldest first, kept current and marked as read. */
export function useDmThread(otherUserId: string, { limit = mostMessages } = {}) {
  const userId = useAuth().user?.id;
  const queryKey = threadKey(userId, otherUserId, limit);
  // Sorted so that the name is the same whoever of the two is signed in: "ana" and "ben" give
  // "ana:ben" either way.
  const people = userId && [userId, otherUserId].sort().join(":");
  // The filters cover all direct messages that the user sends or receives, so messages of other
  // conversations match them too.
  useLiveQueries(
    [queryKey],
    people ? `dm-pair:${people}` : null,
    [
      { table: "direct_messages", filter: `sender_id=eq.${userId}` },
      { table: "direct_messages", filter: `recipient_id=eq.${userId}` },
    ],
    { perMount: false },
  );
  const query = useQuery(dmThread(userId, otherUserId, limit));
  const outgoing = useOutgoing<DirectMessage>(queryKey);
  const messages = useMemo(() => withOutgoing(query.data ?? [], outgoing), [query.data, outgoing]);
  // Undefined while the chat is out of sight, which holds back both the read marks and the note of
  // what was seen last.
  const seen = useIsInSight() ? query.data : undefined;
  useReadMarks(seen, userId);
  useNoteSeen(otherUserId, seen?.at(-1)?.created_at);
  return { ...query, messages };
}
