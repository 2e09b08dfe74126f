import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { inLots, rowsOf } from "~/core/backend/rows";
import { type Aside, useLiveQueries } from "~/core/backend/use-live-queries";
import { useAuth } from "~/core/session/use-auth";
import { type DmConversation, foldInbox, otherPartyOf } from "./dm-inbox";
import { communityKeys } from "./keys";
import { useSeenAsRead } from "./seen-chats";

const newest = 500;

async function readInbox(userId: string): Promise<DmConversation[]> {
  const client = getBackendClient();
  const messages = await rowsOf(
    client
      .from("direct_messages")
      .select("id, sender_id, recipient_id, content, message_type, read_at, deleted_at, created_at")
      .or(`sender_id.eq.${userId},recipient_id.eq.${userId}`)
      .order("created_at", { ascending: false })
      .limit(newest),
  );
  if (messages.length === 0) return [];
  const people = [...new Set(messages.map((message) => otherPartyOf(message, userId)))];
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
  return foldInbox(userId, messages, profiles, receipts);
}

const dmInbox = (userId: string | undefined) =>
  queryOptions({
    queryKey: [...communityKeys.dmInbox, userId],
    meta: { shows: ["direct_messages", "profiles", "community_read_receipts"] },
    queryFn: userId ? () => readInbox(userId) : skipToken,
    staleTime: 10_000,
  });

const lastOf = ({ otherUserId, lastMessageCreatedAt }: DmConversation): [string, string] => [
  otherUserId,
  lastMessageCreatedAt,
];

/** The signed-in user's direct conversations, newest first, kept current. */
export function useDmInbox(aside?: Aside) {
  const userId = useAuth().user?.id;
  const { enabled } = useLiveQueries(
    [[...communityKeys.dmInbox, userId]],
    userId ? `inbox:${userId}` : null,
    [
      { table: "direct_messages", filter: `sender_id=eq.${userId}` },
      { table: "direct_messages", filter: `recipient_id=eq.${userId}` },
    ],
    aside,
  );
  return useQuery({ ...dmInbox(userId), enabled, select: useSeenAsRead(lastOf) });
}
