/*
 * Reads the 30 newest forum topics, each with the name of its category, and derives the row type
 * from that read.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

/** The newest conversations, group chats among them. */
export const newestTopics = queryOptions({
  queryKey: ["admin-forum-topics"],
  meta: { shows: ["forum_topics", "forum_categories"] },
  // The second order, by id, settles ties between topics created at the same instant.
  queryFn: () =>
    rowsOf(
      getBackendClient()
        .from("forum_topics")
        .select("*, forum_categories(name)")
        .order("created_at", { ascending: false })
        .order("id")
        .limit(30),
    ),
  refetchOnMount: "always",
});

export type ForumTopic = Awaited<ReturnType<NonNullable<typeof newestTopics.queryFn>>>[number];
