/*
 * Builds the entries of the page on which groups are explored. Groups and topics are read side by
 * side, latestByGroup picks one topic for each group, and the two are merged into entries sorted
 * by their last activity. The groups are required and a failure to read them fails the query,
 * while the topics only add to them.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { type ForumCategory, latestByGroup, readForumCategories } from "~/community/forum/forum-groups";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows } from "~/core/backend/rows";

type Topic = Pick<Tables<"forum_topics">, "category_id" | "reply_count" | "last_reply_at" | "created_at">;

export interface ExploreGroupEntry {
  id: string;
  name: string;
  description: string | null;
  picture: string | null;
  isBroadcastOnly: boolean;
  isSubscriberOnly: boolean;
  /**
   * The replies of the group's latest topic alone, not a sum over its topics; 0 when it has none.
   */
  messageCount: number;
  lastActivity: string;
}

/** Each group under the name by which people know it, the last active first. */
function exploreEntries(categories: ForumCategory[], topics: Topic[]): ExploreGroupEntry[] {
  const latest = latestByGroup(topics);
  return categories
    .map((category): ExploreGroupEntry => {
      // Undefined for a group without a topic. Its activity is then its own creation time, so a
      // group made a minute ago still sorts above one whose last reply is an hour old.
      const topic = latest.get(category.id);
      return {
        id: category.id,
        name: category.providers?.name || category.name,
        description: category.description,
        picture: category.group_avatar_url ?? category.providers?.avatar_url ?? null,
        isBroadcastOnly: category.is_broadcast_only,
        isSubscriberOnly: category.is_subscriber_only,
        messageCount: topic?.reply_count ?? 0,
        lastActivity: topic?.last_reply_at ?? topic?.created_at ?? category.created_at,
      };
    })
    .sort((one, other) => Date.parse(other.lastActivity) - Date.parse(one.lastActivity));
}

/**
 * latestByGroup keeps the first topic it meets, so the newest reply must come first and topics
 * without a reply last. The id settles ties; without it, rows with equal times could be repeated
 * or skipped between two ranges.
 */
const readTopics = () =>
  allRows<Topic>((from, to) =>
    getBackendClient()
      .from("forum_topics")
      .select("category_id, reply_count, last_reply_at, created_at")
      .order("last_reply_at", { ascending: false, nullsFirst: false })
      .order("id")
      .range(from, to),
  );

/**
 * Coming back to the page within 60 seconds shows the cached entries, and later visits read them
 * again.
 */
export const publicGroups = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["public-groups"],
    meta: { shows: ["forum_categories", "forum_topics", "providers"] },
    queryFn: userId
      ? async () => {
          // If the topics can't be read, the groups are shown without their numbers and times.
          const [categories, topics] = await Promise.all([readForumCategories(), readTopics().catch(() => [])]);
          return exploreEntries(categories, topics);
        }
      : skipToken,
    staleTime: 60_000,
    refetchOnMount: true,
  });
