/*
 * Reads groups and topics and merges them into the lines of the chat list. The two query options
 * wait for a user id and are read anew at each mount. latestByGroup reduces the topics to one for
 * each group, and chatEntries looks that one up for every group and sorts the result. The order in
 * which topics are read is part of the contract, since the merge never compares their times.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, rowsOf } from "~/core/backend/rows";

/**
 * Null for a group that belongs to no provider, so its fields are reached with an optional access.
 */
type Provider = Pick<Tables<"providers">, "name" | "avatar_url"> | null;

export type ForumCategory = Pick<
  Tables<"forum_categories">,
  | "id"
  | "name"
  | "description"
  | "group_avatar_url"
  | "is_broadcast_only"
  | "is_subscriber_only"
  | "provider_id"
  | "created_at"
> & { providers: Provider };

/** Every group that the user may see, the newest first. */
export const readForumCategories = (): Promise<ForumCategory[]> =>
  allRows((from, to) =>
    getBackendClient()
      .from("forum_categories")
      .select(
        "id, name, description, group_avatar_url, is_broadcast_only, is_subscriber_only, provider_id, created_at, providers(name, avatar_url)",
      )
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );

/**
 * The user id only decides whether the query may run; the read itself names no user.
 */
export const forumCategories = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["forum-categories"],
    meta: { shows: ["forum_categories", "providers"] },
    queryFn: userId ? readForumCategories : skipToken,
    refetchOnMount: "always",
  });

/**
 * The limit applies after the ordering, so the topics left out are those whose last reply is
 * oldest or that have none.
 */
const mostTopics = 200;

/** The conversations that were last active. */
export const forumTopics = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["forum-topics-all"],
    meta: { shows: ["forum_topics"] },
    queryFn: userId
      ? () =>
          rowsOf(
            getBackendClient()
              .from("forum_topics")
              .select("id, title, category_id, last_reply_at, last_message_preview, created_at, is_pinned")
              .order("last_reply_at", { ascending: false, nullsFirst: false })
              .limit(mostTopics),
          )
      : skipToken,
    // The page isn't told what others have written since its last visit.
    refetchOnMount: "always",
  });

type Topic = Pick<
  Tables<"forum_topics">,
  "id" | "category_id" | "last_reply_at" | "last_message_preview" | "created_at"
>;

/** One line of the list of chats. */
export interface ChatListEntry {
  categoryId: string;
  name: string;
  avatarUrl: string | null;
  lastMessage: string | null;
  /**
   * The time of the topic's last reply, else of the topic's creation, else of the group's
   * creation, so it is never empty and can always be sorted by.
   */
  lastActivity: string;
  isBroadcast: boolean;
  isLocked: boolean;
  /**
   * Null when no topic was found for the group. The row then opens the group by its categoryId
   * instead of linking to a topic.
   */
  topicId: string | null;
}

/** The topic of each group that was last active, which is its first one in every read. */
export function latestByGroup<T extends { category_id: string | null }>(topics: T[]): Map<string, T> {
  const latest = new Map<string, T>();
  for (const topic of topics) {
    // The first topic of a group wins and later ones are passed over: with replies at 12:00 and
    // 09:00, in that order, the one from 12:00 stays. Input in another order would give the wrong
    // topic without any error. Topics that belong to no group are skipped.
    if (topic.category_id && !latest.has(topic.category_id)) latest.set(topic.category_id, topic);
  }
  return latest;
}

/** Each group with its latest conversation, the last active first. */
export function chatEntries(categories: ForumCategory[], topics: Topic[]): ChatListEntry[] {
  const latest = latestByGroup(topics);
  return categories
    .map((category): ChatListEntry => {
      // Undefined for a group without a topic; each field below has its own fallback, so the group
      // still gets a line.
      const topic = latest.get(category.id);
      return {
        categoryId: category.id,
        name: category.name || "Group",
        avatarUrl: category.group_avatar_url ?? category.providers?.avatar_url ?? null,
        lastMessage: topic?.last_message_preview ?? null,
        lastActivity: topic?.last_reply_at ?? topic?.created_at ?? category.created_at,
        isBroadcast: category.is_broadcast_only,
        isLocked: category.is_subscriber_only,
        topicId: topic?.id ?? null,
      };
    })
    .sort((one, other) => Date.parse(other.lastActivity) - Date.parse(one.lastActivity));
}
