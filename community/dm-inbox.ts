/*
 * Joins conversations, profiles and mute receipts into the rows that the inbox shows. Profiles and
 * running mutes are first indexed by user id, so that a conversation needs one lookup in each.
 * Whether somebody is muted is settled against `now` when the rows are built, so a mute that runs
 * out later shows only once they are built again.
 */
import type { Tables } from "~/core/backend/database.gen";
import { rightNow } from "~/ui/clock";

/** The newest message between the user and somebody else, and how many of theirs wait to be read. */
export type Conversation = Pick<
  Tables<"direct_messages">,
  "id" | "sender_id" | "content" | "message_type" | "read_at" | "deleted_at" | "created_at"
> & { other_user_id: string; unread_count: number };
type Profile = Pick<Tables<"profiles">, "user_id" | "full_name" | "username" | "avatar_url" | "last_seen_at">;
/** `convo_id` is "dm:" and the other user's id. */
type MuteReceipt = Pick<Tables<"community_read_receipts">, "convo_id" | "muted_until">;

export interface DmConversation {
  otherUserId: string;
  otherFullName: string | null;
  otherUsername: string | null;
  otherAvatarUrl: string | null;
  otherLastSeenAt: string | null;
  lastMessageId: string;
  lastMessageContent: string;
  lastMessageType: string;
  lastMessageSenderId: string;
  lastMessageCreatedAt: string;
  lastMessageReadAt: string | null;
  lastMessageDeletedAt: string | null;
  unreadCount: number;
  isMuted: boolean;
}

/** Conversations with the names and marks of their people, in the same order. */
export function inboxOf(
  conversations: Conversation[],
  profiles: Profile[],
  receipts: MuteReceipt[],
  now = rightNow(),
): DmConversation[] {
  const people = new Map(profiles.map((profile) => [profile.user_id, profile]));
  // Holds bare user ids: "dm:ben" becomes "ben", which is what `other_user_id` is compared with
  // below. The comparison is strict, so a mute that ends exactly now is over.
  const muted = new Set(
    receipts
      .filter(({ muted_until }) => muted_until && new Date(muted_until) > now)
      .map(({ convo_id }) => convo_id.replace(/^dm:/, "")),
  );
  // A person without a profile gets null for the name, picture and last visit, and the
  // conversation stays in the list.
  return conversations.map(({ other_user_id: other, ...last }) => {
    const profile = people.get(other);
    return {
      otherUserId: other,
      otherFullName: profile?.full_name ?? null,
      otherUsername: profile?.username ?? null,
      otherAvatarUrl: profile?.avatar_url ?? null,
      otherLastSeenAt: profile?.last_seen_at ?? null,
      lastMessageId: last.id,
      lastMessageContent: last.content,
      lastMessageType: last.message_type,
      lastMessageSenderId: last.sender_id,
      lastMessageCreatedAt: last.created_at,
      lastMessageReadAt: last.read_at,
      lastMessageDeletedAt: last.deleted_at,
      unreadCount: last.unread_count,
      isMuted: muted.has(other),
    };
  });
}
