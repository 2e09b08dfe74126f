/*
 * Reads a user's bookmarked threads and messages as query options for the bookmarks page. Each
 * reader first fetches the bookmarks, newest first, then the topics or posts they point to in
 * lots, and joins the two in memory, so the order of the bookmarks decides the order of the
 * result. The two differ when the target is not found: a thread is dropped, a message stays.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, inLots } from "~/core/backend/rows";

export interface SavedItem {
  /** The identifier of the bookmark, not of what was saved. */
  id: string;
  /**
   * Null when the post of a bookmark was not found; the page then draws no link.
   */
  topicId: string | null;
  text: string;
  savedAt: string;
}

export interface SavedThread extends SavedItem {
  replyCount: number;
  categoryName: string | null;
}

/**
 * Drops nulls and repeats, so no id is asked for twice.
 */
const unique = (ids: (string | null)[]): string[] => [...new Set(ids.filter((id) => id !== null))];

async function readThreads(userId: string): Promise<SavedThread[]> {
  const client = getBackendClient();
  // The second order by `id` settles ties in `created_at`. Without it, rows saved at the same
  // moment could change places between two ranges, and one would come twice or not at all.
  const bookmarks = await allRows((from, to) =>
    client
      .from("forum_bookmarks")
      .select("id, topic_id, created_at")
      .eq("user_id", userId)
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );
  const topics = await inLots(unique(bookmarks.map(({ topic_id }) => topic_id)), (ids) =>
    client.from("forum_topics").select("id, title, reply_count, forum_categories(name)").in("id", ids),
  );
  const known = new Map(topics.map((topic) => [topic.id, topic]));
  // An empty array makes `flatMap` leave the bookmark out, so the tab's count covers just the
  // threads that can be shown.
  return bookmarks.flatMap((bookmark) => {
    const topic = known.get(bookmark.topic_id);
    if (!topic) return [];
    return {
      id: bookmark.id,
      topicId: topic.id,
      text: topic.title || "Untitled",
      savedAt: bookmark.created_at,
      replyCount: topic.reply_count,
      categoryName: topic.forum_categories?.name ?? null,
    };
  });
}

async function readMessages(userId: string): Promise<SavedItem[]> {
  const client = getBackendClient();
  const bookmarks = await allRows((from, to) =>
    client
      .from("forum_post_bookmarks")
      .select("id, post_id, created_at")
      .eq("user_id", userId)
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );
  const posts = await inLots(unique(bookmarks.map(({ post_id }) => post_id)), (ids) =>
    client.from("forum_posts").select("id, content, topic_id, is_deleted").in("id", ids),
  );
  const known = new Map(posts.map((post) => [post.id, post]));
  // Keeps a bookmark whose post is missing, with empty text and no topic, so that it can still be
  // removed. The deleted mark goes before the content.
  return bookmarks.map((bookmark) => {
    const post = known.get(bookmark.post_id);
    return {
      id: bookmark.id,
      topicId: post?.topic_id ?? null,
      text: post?.is_deleted ? "[Message deleted]" : (post?.content ?? ""),
      savedAt: bookmark.created_at,
    };
  });
}

/**
 * `skipToken` keeps the query from running until there is a user.
 */
export const savedThreads = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["forum-bookmarks", userId],
    meta: { shows: ["forum_bookmarks", "forum_topics", "forum_categories"] },
    queryFn: userId ? () => readThreads(userId) : skipToken,
  });

export const savedMessages = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["forum-post-bookmarks", userId],
    meta: { shows: ["forum_post_bookmarks", "forum_posts"] },
    queryFn: userId ? () => readMessages(userId) : skipToken,
  });
