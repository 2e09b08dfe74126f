/*
 * Keeps the lists of topics and posts that a user has saved. One table of settings describes both
 * kinds by their database table, cache key and requests, and `useSaved` works on either without
 * knowing which it has. It reads the ids into a query and toggles an id by looking it up in that
 * list.
 */
import { skipToken, useMutation, useQuery } from "@tanstack/react-query";
import { useCallback } from "react";
import { getBackendClient } from "~/core/backend/client";
import { allRows, rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";

const topics = () => getBackendClient().from("forum_bookmarks");
const posts = () => getBackendClient().from("forum_post_bookmarks");

const kinds = {
  topic: {
    table: "forum_bookmarks",
    queryKey: ["forum-bookmarks"],
    // Read in pages. The fixed order by `id` matters: without it the database may order each page
    // differently, and rows could be skipped or repeated.
    read: (userId: string) =>
      allRows((from, to) => topics().select("topic_id").eq("user_id", userId).order("id").range(from, to)).then(
        (rows) => rows.map(({ topic_id }) => topic_id),
      ),
    add: (userId: string, topic_id: string) => topics().insert({ user_id: userId, topic_id }),
    remove: (userId: string, topic_id: string) => topics().delete().match({ user_id: userId, topic_id }),
  },
  post: {
    table: "forum_post_bookmarks",
    queryKey: ["forum-post-bookmarks"],
    read: (userId: string) =>
      allRows((from, to) => posts().select("post_id").eq("user_id", userId).order("id").range(from, to)).then((rows) =>
        rows.map(({ post_id }) => post_id),
      ),
    add: (userId: string, post_id: string) => posts().insert({ user_id: userId, post_id }),
    remove: (userId: string, post_id: string) => posts().delete().match({ user_id: userId, post_id }),
  },
} as const;

/**
 * One shared array, so `saved` keeps its identity from render to render while nothing is loaded.
 */
const none: string[] = [];

/** What the user has saved of one kind, and the way to save something or take it off the list. */
export function useSaved(kind: keyof typeof kinds) {
  const userId = useAuth().user?.id;
  const { table, queryKey, read, add, remove } = kinds[kind];
  const { data: saved = none } = useQuery({
    queryKey: [...queryKey, userId, "ids"],
    meta: { shows: [table] },
    queryFn: userId ? () => read(userId) : skipToken,
  });
  const { mutate } = useMutation({
    mutationFn: async (id: string) => {
      if (!userId) throw new Error("Not signed in");
      // The direction comes from the list as last rendered: an id that is in it is removed,
      // another is added.
      const change = saved.includes(id) ? remove(userId, id) : add(userId, id);
      // A unique violation on adding means that the row exists already, which is the wanted
      // result, so it counts as success. Other errors go on to the mutation.
      await rowsOf(change).catch((error: Error & { code?: string }) => {
        if (error.code !== "23505") throw error; // saved in another tab
      });
    },
    meta: { changes: [table], failed: "Couldn't save this" },
  });
  // Keeps its identity as long as `mutate` does, which lets memoised message bubbles skip
  // rendering.
  return { saved, toggleSaved: useCallback((id: string) => mutate(id), [mutate]) };
}
