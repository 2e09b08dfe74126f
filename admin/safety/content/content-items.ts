import { queryOptions } from "@tanstack/react-query";
import { nameOf, type Person } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import type { Table } from "~/core/backend/database.gen";
import { allRowsInLots, rowsOf } from "~/core/backend/rows";
import { cutText } from "~/core/cut-text";
import { topicName } from "../topic-name";

export type ContentKind = "forum_posts" | "feed_posts" | "profiles";
export type ContentOrder = "recent" | "oldest";
type ContentItemStatus = "approved" | "pending" | "removed";

export interface ContentItem {
  /** The item's identifier; for a profile, that of its user. */
  id: string;
  content: string;
  /** Only topics have one, which also names the group. */
  title?: string;
  author: string;
  author_id: string | null;
  date: string;
  status: ContentItemStatus;
  /** How often it was flagged, whatever was decided. */
  reports: number;
  type: ContentKind;
  /** The provider on whose public page a post stands. */
  provider_id?: string;
}

const mostListed = 100;
const mostLetters = 100;

type Author = Pick<Person, "full_name" | "username"> | null;

const itemOf = (
  type: ContentKind,
  row: { id: string; created_at: string; user_id: string | null },
  content: string,
  author: Author,
  status: ContentItemStatus = "approved",
): ContentItem => ({
  id: row.id,
  content,
  author: nameOf(author, "Unknown"),
  author_id: row.user_id,
  date: row.created_at,
  status,
  reports: 0,
  type,
});

/** Sorts by time, in the chosen order. */
const byAge = (order: ContentOrder) => ["created_at", { ascending: order === "oldest" }] as const;

const readers: Record<ContentKind, (order: ContentOrder) => Promise<ContentItem[]>> = {
  forum_posts: async (order) => {
    const topics = await rowsOf(
      getBackendClient()
        .from("forum_topics")
        .select(
          "id, title, created_at, is_locked, user_id, forum_categories(name), profiles!forum_topics_user_id_fkey(full_name, username)",
        )
        .order(...byAge(order))
        .order("id")
        .limit(mostListed),
    );
    return topics.map((topic) => ({
      ...itemOf("forum_posts", topic, topicName(topic), topic.profiles, topic.is_locked ? "removed" : "approved"),
      title: topic.title,
    }));
  },
  feed_posts: async (order) => {
    const posts = await rowsOf(
      getBackendClient()
        .from("feed_posts")
        .select("id, content, created_at, user_id, profiles!feed_posts_user_id_fkey(full_name, username)")
        .order(...byAge(order))
        .order("id")
        .limit(mostListed),
    );
    const authors = [...new Set(posts.map(({ user_id }) => user_id))];
    const providers = await rowsOf(
      getBackendClient().from("providers").select("id, user_id").eq("is_active", true).in("user_id", authors),
    );
    return posts.map((post) => ({
      ...itemOf("feed_posts", post, cutText(post.content, mostLetters), post.profiles),
      provider_id: providers.find(({ user_id }) => user_id === post.user_id)?.id,
    }));
  },
  profiles: async (order) => {
    const profiles = await rowsOf(
      getBackendClient()
        .from("profiles")
        .select("user_id, bio, full_name, username, created_at")
        .order(...byAge(order))
        .order("user_id")
        .limit(mostListed),
    );
    return profiles.map((profile) =>
      itemOf(
        "profiles",
        { ...profile, id: profile.user_id },
        cutText(profile.bio ?? "", mostLetters) || profile.full_name || "No bio",
        profile,
      ),
    );
  },
};

interface Flag {
  content_id: string;
  status: string;
}

const standings: Record<string, ContentItemStatus> = {
  rejected: "removed",
  pending: "pending",
  pending_review: "pending",
};

/**
 * Adds to each item what moderators have decided. `flags` have to come oldest first: the newest one that is undecided
 * or was confirmed counts, while unfounded ones change nothing.
 */
export const withStandings = (items: ContentItem[], flags: Flag[]): ContentItem[] =>
  items.map((item) => {
    const own = flags.filter(({ content_id }) => content_id === item.id);
    const [decisive] = own.flatMap(({ status }) => standings[status] ?? []).slice(-1);
    return { ...item, reports: own.length, status: decisive ?? item.status };
  });

/** When these can't be read the items aren't shown either, since removed ones would look as if nothing were wrong. */
const flagsOn = (ids: string[]): Promise<Flag[]> =>
  allRowsInLots(ids, (some, from, to) =>
    getBackendClient()
      .from("moderation_queue")
      .select("content_id, status")
      .in("content_id", some)
      .order("created_at")
      .order("id")
      .range(from, to),
  );

const tables: Record<ContentKind, Table> = {
  forum_posts: "forum_topics",
  feed_posts: "feed_posts",
  profiles: "profiles",
};

/** The newest or the oldest of one kind. */
export const contentItems = (kind: ContentKind, order: ContentOrder) =>
  queryOptions({
    queryKey: ["admin-content", kind, order],
    meta: { shows: [tables[kind], "forum_categories", "profiles", "providers", "moderation_queue"] },
    queryFn: async () => {
      const items = await readers[kind](order);
      return items.length === 0 ? items : withStandings(items, await flagsOn(items.map(({ id }) => id)));
    },
    refetchOnMount: "always",
  });
