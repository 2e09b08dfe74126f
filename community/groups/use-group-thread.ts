/*
 * Reads a group's newest messages, keeps them current and records how far the user has read. The
 * hook builds one query key and uses it for the live updates, the cached read and the outgoing
 * messages, which are merged into the list on the way out. The read fetches the messages first,
 * then the names of their senders. The read mark comes from the stored messages alone, so a
 * message that is still on its way out doesn't move it.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import type { DirectMessage } from "~/community/chat/chat-message";
import { useOutgoing, withOutgoing } from "~/community/chat/outgoing";
import { sameRows } from "~/community/chat/same-rows";
import { getBackendClient } from "~/core/backend/client";
import { firstRows, inLots } from "~/core/backend/rows";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { useAuth } from "~/core/session/use-auth";
import { useIsInSight, useNoteSeen } from "../seen-chats";
import { groupMembership } from "./group-membership";

/** A group's message in the shape that all chats share: nobody in particular receives it. */
export type GroupThreadMessage = DirectMessage & { sender_name: string | null };

/**
 * groupMessage spreads the row, so a column left out here is missing from the finished message
 * too.
 */
export const groupMessageColumns =
  "id, sender_id, content, message_type, image_url, audio_url, reply_to_id, signal_id, deleted_at, edited_at, edit_count, created_at, updated_at, reply_to:reply_to_id(id, content, sender_id, deleted_at)";

type StoredMessage = Omit<DirectMessage, "recipient_id" | "read_at" | "delivered_at" | "message_type"> & {
  message_type: string | null;
};

export const groupMessage = (row: StoredMessage, sender_name: string | null): GroupThreadMessage => ({
  ...row,
  message_type: row.message_type ?? "text",
  recipient_id: "",
  read_at: null,
  delivered_at: null,
  sender_name,
});

const mostMessages = 200;

/**
 * The limit is part of the key, so reads of one group with different limits are cached apart; by
 * default the key ends in 200.
 */
export const groupThreadKey = (groupId: string, limit = mostMessages) => ["chat-group-thread", groupId, limit];

async function readMessages(groupId: string, limit: number): Promise<GroupThreadMessage[]> {
  const client = getBackendClient();
  const newest = await firstRows(limit, (most) =>
    client
      .from("chat_group_messages")
      .select(groupMessageColumns)
      .eq("group_id", groupId)
      .order("created_at", { ascending: false })
      .limit(most),
  );
  // Each sender is asked for once: 200 messages by three people need three profiles.
  const senders = [...new Set(newest.map(({ sender_id }) => sender_id))];
  // Names are an extra: if they can't be read, the messages still appear, with null as the
  // sender's name.
  const profiles = await inLots(senders, (ids) =>
    client.from("profiles").select("user_id, full_name, username").in("user_id", ids),
  ).catch(() => []);
  const names = new Map(profiles.map((profile) => [profile.user_id, profile.full_name ?? profile.username]));
  // The query sorts newest first so that the limit cuts off the oldest messages; reversing then
  // puts the newest last, where useGroupThread looks for it.
  return newest.reverse().map((row) => groupMessage(row, names.get(row.sender_id) ?? null));
}

/**
 * Until the user is known, skipToken keeps the query from running.
 */
const groupThread = (groupId: string, limit: number, isKnown: boolean) =>
  queryOptions({
    queryKey: groupThreadKey(groupId, limit),
    // Only members may read the messages, so these are read again when the members change.
    meta: { shows: ["chat_group_messages", "chat_group_members", "profiles"] },
    queryFn: isKnown ? () => readMessages(groupId, limit) : skipToken,
    staleTime: 5000,
    structuralSharing: sameRows,
  });

/** Marks what the user sees as read. A mark that gets lost is made up for by the next one. */
function useReadMark(groupId: string, userId: string | undefined, lastSeen: string | undefined): void {
  useEffect(() => {
    if (!userId || !lastSeen) return;
    // The query builder sends nothing until then is called, so the call is needed although both
    // outcomes are ignored.
    getBackendClient()
      .from("chat_group_members")
      .update({ last_read_at: lastSeen })
      .eq("group_id", groupId)
      .eq("user_id", userId)
      .then(undefined, () => {});
  }, [groupId, userId, lastSeen]);
}

/** A group's newest messages, oldest first, kept current and marked as read. */
export function useGroupThread(groupId: string, { limit = mostMessages } = {}) {
  const userId = useAuth().user?.id;
  const queryKey = groupThreadKey(groupId, limit);
  useLiveQueries(
    [queryKey, groupMembership(groupId, userId).queryKey],
    userId ? `group-thread:${groupId}` : null,
    [
      { table: "chat_group_messages", filter: `group_id=eq.${groupId}` },
      // Somebody who is removed from the group sees that at once.
      { table: "chat_group_members", event: "DELETE", filter: `user_id=eq.${userId}` },
    ],
    { perMount: false },
  );
  const query = useQuery(groupThread(groupId, limit, Boolean(userId)));
  const outgoing = useOutgoing<GroupThreadMessage>(queryKey);
  const messages = useMemo(() => withOutgoing(query.data ?? [], outgoing), [query.data, outgoing]);
  // The last stored message is the newest. With the chat out of sight, or without messages, this
  // is undefined and useReadMark writes nothing.
  const lastSeen = useIsInSight() ? query.data?.at(-1)?.created_at : undefined;
  useReadMark(groupId, userId, lastSeen);
  useNoteSeen(groupId, lastSeen);
  return { ...query, messages };
}
