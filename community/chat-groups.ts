import type { Tables } from "~/core/backend/database.gen";

export type ChatGroupType = Tables<"chat_groups">["type"];
export type ChatGroupRole = Tables<"chat_group_members">["role"];

type Membership = Pick<Tables<"chat_group_members">, "group_id" | "role" | "muted_until" | "last_read_at">;
type Group = Pick<Tables<"chat_groups">, "id" | "name" | "avatar_url" | "type" | "provider_id"> & {
  members: { count: number }[];
};
export type GroupMessage = Pick<
  Tables<"chat_group_messages">,
  "id" | "group_id" | "sender_id" | "content" | "message_type" | "deleted_at" | "created_at"
>;

export interface ChatGroupSummary {
  groupId: string;
  name: string;
  avatarUrl: string | null;
  type: ChatGroupType;
  providerId: string | null;
  myRole: ChatGroupRole;
  memberCount: number;
  isMuted: boolean;
  lastMessage: {
    content: string;
    senderId: string;
    senderName: string | null;
    messageType: string;
    deletedAt: string | null;
    createdAt: string;
  } | null;
  unreadCount: number;
}

/** The newest message of each group; the messages come newest first. */
export function lastMessages(messages: GroupMessage[]): Map<string, GroupMessage> {
  const last = new Map<string, GroupMessage>();
  for (const message of messages) if (!last.has(message.group_id)) last.set(message.group_id, message);
  return last;
}

const time = (text: string | null | undefined): number => (text ? Date.parse(text) : 0);

interface GroupParts {
  userId: string;
  memberships: Membership[];
  groups: Group[];
  /** Newest first. */
  messages: GroupMessage[];
  names: Map<string, string | null>;
  now?: number;
}

/** One summary for each group that could be read, the last active first. */
export function summariseGroups(parts: GroupParts): ChatGroupSummary[] {
  const { userId, memberships, groups, messages, names, now = Date.now() } = parts;
  const mine = new Map(memberships.map((membership) => [membership.group_id, membership]));
  const last = lastMessages(messages);
  return groups
    .map((group): ChatGroupSummary => {
      const membership = mine.get(group.id);
      const message = last.get(group.id);
      const isNew = (one: GroupMessage) =>
        one.group_id === group.id &&
        one.sender_id !== userId &&
        !one.deleted_at &&
        time(one.created_at) > time(membership?.last_read_at);
      return {
        groupId: group.id,
        name: group.name,
        avatarUrl: group.avatar_url,
        type: group.type,
        providerId: group.provider_id,
        myRole: membership?.role ?? "member",
        memberCount: group.members[0]?.count ?? 0,
        isMuted: time(membership?.muted_until) > now,
        lastMessage: message
          ? {
              content: message.content,
              senderId: message.sender_id,
              senderName: names.get(message.sender_id) ?? null,
              messageType: message.message_type ?? "text",
              deletedAt: message.deleted_at,
              createdAt: message.created_at,
            }
          : null,
        unreadCount: messages.filter(isNew).length,
      };
    })
    .sort((a, b) => time(b.lastMessage?.createdAt) - time(a.lastMessage?.createdAt));
}
