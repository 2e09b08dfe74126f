/*
 * Reads blog posts in two ways: as totals counted over the rows of the table, and as a list,
 * newest first, that can be narrowed by title. Both name blog_posts under shows, the table that
 * the mutations in post-writes.ts name under changes.
 */
import { queryOptions } from "@tanstack/react-query";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { getBackendClient } from "~/core/backend/client";
import { allRows, containing } from "~/core/backend/rows";
import { newestFirst, type PagedList } from "~/core/query/use-pages";
import type { BlogPost } from "./post-form";

export interface BlogStats {
  total: number;
  published: number;
  draft: number;
  totalViews: number;
}

export const blogStats = queryOptions({
  queryKey: ["admin-blog-stats"],
  meta: { shows: ["blog_posts"] },
  queryFn: async (): Promise<BlogStats> => {
    // The rows come range by range. Without a fixed order, two ranges could repeat one post and
    // miss another, which would falsify the counts.
    const posts = await allRows((from, to) =>
      getBackendClient().from("blog_posts").select("status, view_count").order("id").range(from, to),
    );
    return {
      total: posts.length,
      published: withStatus(posts, "published").length,
      draft: withStatus(posts, "draft").length,
      totalViews: totalOf(posts, ({ view_count }) => view_count),
    };
  },
  refetchOnMount: "always",
});

/** Posts by a part of their title. */
export const blogPosts = (search: string): PagedList<BlogPost> => ({
  queryKey: ["admin-blog-posts", search],
  shows: ["blog_posts"],
  read: newestFirst(() => {
    const posts = getBackendClient().from("blog_posts").select("*", { count: "exact" });
    // An empty search adds no filter, so the list then holds all posts.
    return search ? posts.ilike("title", containing(search)) : posts;
  }),
});
