import type { Tables } from "~/core/backend/database.gen";

export type InboxMessage = Pick<
  Tables<"direct_messages">,
  "id" | "sender_id" | "recipient_id" | "content" | "message_type" | "read_at" | "deleted_at" | "created_at"
>;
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

/** The other person of a message. */
export const otherPartyOf = (message: InboxMessage, userId: string): string =>
  message.sender_id === userId ? message.recipient_id : message.sender_id;

const isUnread = (message: InboxMessage, userId: string): boolean =>
  message.recipient_id === userId && !message.read_at && !message.deleted_at;

/** Folds messages, newest first, into one conversation for each other person, in the same order. */
export function foldInbox(
  userId: string,
  messages: InboxMessage[],
  profiles: Profile[],
  receipts: MuteReceipt[],
  now = new Date(),
): DmConversation[] {
  const people = new Map(profiles.map((profile) => [profile.user_id, profile]));
  const muted = new Set(
    receipts
      .filter(({ muted_until }) => muted_until && new Date(muted_until) > now)
      .map(({ convo_id }) => convo_id.replace(/^dm:/, "")),
  );
  const conversations = new Map<string, DmConversation>();
  for (const message of messages) {
    const other = otherPartyOf(message, userId);
    const profile = people.get(other);
    const conversation = conversations.get(other) ?? {
      otherUserId: other,
      otherFullName: profile?.full_name ?? null,
      otherUsername: profile?.username ?? null,
      otherAvatarUrl: profile?.avatar_url ?? null,
      otherLastSeenAt: profile?.last_seen_at ?? null,
      lastMessageId: message.id,
      lastMessageContent: message.content,
      lastMessageType: message.message_type,
      lastMessageSenderId: message.sender_id,
      lastMessageCreatedAt: message.created_at,
      lastMessageReadAt: message.read_at,
      lastMessageDeletedAt: message.deleted_at,
      unreadCount: 0,
      isMuted: muted.has(other),
    };
    if (isUnread(message, userId)) conversation.unreadCount += 1;
    conversations.set(other, conversation);
  }
  return [...conversations.values()];
}
