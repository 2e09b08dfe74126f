/*
 * Describes two queries: what a room is, and which messages it holds. Both read joined tables and
 * flatten the result, so components get plain objects with the fallbacks already applied. The
 * query options are exported instead of hooks, so a caller can use the same key for reading and
 * for live updates.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { sameRows } from "~/community/chat/same-rows";
import { personName } from "~/community/people";
import { getBackendClient } from "~/core/backend/client";
import { isUuid } from "~/core/backend/is-uuid";
import { firstRows, oneOrNone } from "~/core/backend/rows";

export interface ForumRoom {
  id: string;
  title: string;
  picture: string | null;
  isBroadcast: boolean;
  isLocked: boolean;
  /** The provider whose group it is. */
  providerId: string | null;
}

async function readRoom(topicId: string): Promise<ForumRoom | null> {
  // An id that isn't a UUID ends like a room that wasn't found, with null and without a request.
  if (!isUuid(topicId)) return null;
  const topic = await oneOrNone(
    getBackendClient()
      .from("forum_topics")
      .select(
        "id, title, is_locked, forum_categories(name, group_avatar_url, is_broadcast_only, provider_id, providers(name, avatar_url))",
      )
      .eq("id", topicId)
      .maybeSingle(),
  );
  if (!topic) return null;
  // May be missing, hence the fallbacks. `||` makes an empty group name give way to the provider's
  // name and then the topic's title; the picture's `??` gives way only to null or undefined.
  const group = topic.forum_categories;
  return {
    id: topic.id,
    title: group?.name || group?.providers?.name || topic.title || "Chat",
    picture: group?.group_avatar_url ?? group?.providers?.avatar_url ?? null,
    isBroadcast: group?.is_broadcast_only ?? false,
    isLocked: topic.is_locked,
    providerId: group?.provider_id ?? null,
  };
}

/**
 * Without an id, `skipToken` keeps the query from running and it stays pending.
 */
export const forumRoom = (topicId: string | undefined) =>
  queryOptions({
    queryKey: ["forum-topic-meta", topicId],
    meta: { shows: ["forum_topics", "forum_categories", "providers"] },
    queryFn: topicId ? () => readRoom(topicId) : skipToken,
  });

export interface ForumMessage {
  id: string;
  content: string;
  signal_id: string | null;
  user_id: string;
  created_at: string;
  is_deleted: boolean;
  edited_at: string | null;
  author_name: string;
  author_avatar: string | null;
}

const mostMessages = 300;

async function readMessages(topicId: string): Promise<ForumMessage[]> {
  // Sorting newest first makes the limit cut off the oldest posts; `reverse` then restores reading
  // order. Of 450 posts the latest 300 are read, and the 450th ends up last.
  const newest = await firstRows(mostMessages, (most) =>
    getBackendClient()
      .from("forum_posts")
      .select(
        "id, content, signal_id, user_id, created_at, is_deleted, edited_at, profiles(full_name, username, avatar_url)",
      )
      .eq("topic_id", topicId)
      .order("created_at", { ascending: false })
      .limit(most),
  );
  // The joined profile becomes two plain fields, and a post without a profile gets null as its
  // picture.
  return newest.reverse().map(({ profiles: author, ...post }) => ({
    ...post,
    author_name: personName(author),
    author_avatar: author?.avatar_url ?? null,
  }));
}

/** The newest messages of a room, oldest first. */
export const forumMessages = (topicId: string) =>
  queryOptions({
    queryKey: ["forum-messages", topicId],
    meta: { shows: ["forum_posts", "profiles"] },
    queryFn: () => readMessages(topicId),
    structuralSharing: sameRows,
  });
