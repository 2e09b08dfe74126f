/*
 * Reads the signed-in user's direct conversations and keeps them current. The backend function
 * `my_conversations` gives the conversations, and the ids of the other people in them lead to
 * their profiles; mutes are read alongside. `inboxOf` joins the three, and while the list is
 * shown, conversations seen to their end lose their unread count.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { inLots, rowsOf } from "~/core/backend/rows";
import { type Aside, useLiveQueries } from "~/core/backend/use-live-queries";
import { useAuth } from "~/core/session/use-auth";
import { type DmConversation, inboxOf } from "./dm-inbox";
import { useSeenAsRead } from "./seen-chats";

/**
 * Only a failure to read the conversations themselves makes this reject. Failed reads of profiles
 * or receipts turn into empty lists.
 */
async function readInbox(userId: string): Promise<DmConversation[]> {
  const client = getBackendClient();
  const conversations = await rowsOf(client.rpc("my_conversations"));
  // An empty inbox needs neither profiles nor mutes.
  if (conversations.length === 0) return [];
  const people = conversations.map(({ other_user_id }) => other_user_id);
  // Names and mutes are extras: an inbox without them is still an inbox.
  const [profiles, receipts] = await Promise.all([
    inLots(people, (ids) =>
      client.from("profiles").select("user_id, full_name, username, avatar_url, last_seen_at").in("user_id", ids),
    ).catch(() => []),
    rowsOf(
      client
        .from("community_read_receipts")
        .select("convo_id, muted_until")
        .eq("user_id", userId)
        .eq("convo_type", "dm"),
    ).catch(() => []),
  ]);
  return inboxOf(conversations, profiles, receipts);
}

const dmInbox = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["dm-inbox", userId],
    meta: { shows: ["direct_messages", "profiles", "community_read_receipts"] },
    queryFn: userId ? () => readInbox(userId) : skipToken,
    staleTime: 10_000,
  });

/**
 * A conversation is known by the other person's id, so what is noted as seen has to use that id
 * too. If the last message is from 10:00 and 10:00 was noted, the unread count becomes 0; a
 * message from 10:01 brings back the count from the list. Kept outside the hook so that `select`
 * stays the same between renders.
 */
const lastOf = ({ otherUserId, lastMessageCreatedAt }: DmConversation): [string, string] => [
  otherUserId,
  lastMessageCreatedAt,
];

/** The signed-in user's direct conversations, newest first, kept current. */
export function useDmInbox(aside?: Aside) {
  const userId = useAuth().user?.id;
  // A filter compares one column, so messages sent and messages received each need their own
  // entry. Those sent matter too, since one written on another device also changes the
  // conversation's last message.
  const { enabled } = useLiveQueries(
    [dmInbox(userId).queryKey],
    userId ? `inbox:${userId}` : null,
    [
      { table: "direct_messages", filter: `sender_id=eq.${userId}` },
      { table: "direct_messages", filter: `recipient_id=eq.${userId}` },
    ],
    aside,
  );
  return useQuery({ ...dmInbox(userId), enabled, select: useSeenAsRead(lastOf) });
}
