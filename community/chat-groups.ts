/*
 * Joins the separately read memberships, groups, newest messages and names into one summary for
 * each group of a chat list. The groups lead: a membership or message without its group is
 * ignored, while a group without them gets defaults. Nothing is fetched here, so the caller must
 * have read all the parts before.
 */
import type { Tables } from "~/core/backend/database.gen";
import { currentTime } from "~/ui/clock";

export type ChatGroupType = Tables<"chat_groups">["type"];
export type ChatGroupRole = Tables<"chat_group_members">["role"];

type Membership = Pick<Tables<"chat_group_members">, "group_id" | "role" | "muted_until">;
type Group = Pick<Tables<"chat_groups">, "id" | "name" | "avatar_url" | "type" | "provider_id"> & {
  members: { count: number }[];
};
/** A group's newest message, and how many others have written since the user's last visit. */
export type GroupActivity = Pick<
  Tables<"chat_group_messages">,
  "group_id" | "sender_id" | "content" | "message_type" | "deleted_at" | "created_at"
> & { unread_count: number };

export interface ChatGroupSummary {
  groupId: string;
  name: string;
  avatarUrl: string | null;
  type: ChatGroupType;
  providerId: string | null;
  myRole: ChatGroupRole;
  memberCount: number;
  isMuted: boolean;
  /**
   * Null for a group in which `activity` has no message.
   */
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

/**
 * A missing time counts as 0, the start of 1970. So a membership without a mute date is not muted,
 * and a group without messages sorts behind those that have one.
 */
const time = (text: string | null | undefined): number => (text ? Date.parse(text) : 0);

interface GroupParts {
  memberships: Membership[];
  groups: Group[];
  activity: GroupActivity[];
  names: Map<string, string | null>;
  /**
   * Milliseconds, as from `Date.now()`; given by tests to fix the moment.
   */
  now?: number;
}

/** One summary for each group that could be read, the last active first. */
export function summariseGroups(parts: GroupParts): ChatGroupSummary[] {
  const { memberships, groups, activity, names, now = currentTime() } = parts;
  const mine = new Map(memberships.map((membership) => [membership.group_id, membership]));
  // Expects one message for each group. Of several, the last in the array would win, whatever its
  // date.
  const last = new Map(activity.map((message) => [message.group_id, message]));
  // The sort works on the new array from `map`, so the caller's `groups` keep their order.
  // Messages at 12:09 and 12:07 put the first group ahead, since the later time is subtracted
  // from.
  return groups
    .map((group): ChatGroupSummary => {
      const membership = mine.get(group.id);
      const message = last.get(group.id);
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
        unreadCount: message?.unread_count ?? 0,
      };
    })
    .sort((a, b) => time(b.lastMessage?.createdAt) - time(a.lastMessage?.createdAt));
}
