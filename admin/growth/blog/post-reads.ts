import { keepPreviousData, queryOptions } from "@tanstack/react-query";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { getBackendClient } from "~/core/backend/client";
import { allRows, containing, countedRows, countOf } from "~/core/backend/rows";
import { pageOf } from "~/ui/page-of";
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

export const postsOnPage = 20;

interface PostsPage {
  rows: BlogPost[];
  total: number;
}

const found = (search: string, options: { count: "exact"; head?: boolean }) => {
  const posts = getBackendClient().from("blog_posts").select("*", options);
  return search ? posts.ilike("title", containing(search)) : posts;
};

const readPage = (page: number, search: string): Promise<PostsPage> =>
  countedRows(
    found(search, { count: "exact" })
      .order("created_at", { ascending: false })
      .order("id")
      .range((page - 1) * postsOnPage, page * postsOnPage - 1),
  );

/** What lies behind the last row is empty, or an error of its own. */
const isBehindTheEnd = (error: { code?: string }) => error.code === "PGRST103";

/** One page of posts, the newest first. Where their number has shrunk meanwhile it is the last page that there is. */
export const blogPostsPage = (page: number, search: string) =>
  queryOptions({
    queryKey: ["admin-blog-posts", page, search],
    meta: { shows: ["blog_posts"] },
    queryFn: async (): Promise<PostsPage> => {
      const text = search.trim();
      const posts = await readPage(page, text).catch((error) => {
        if (isBehindTheEnd(error)) return undefined;
        throw error;
      });
      if (posts && (posts.rows.length > 0 || page === 1)) return posts;
      const total = await countOf(found(text, { count: "exact", head: true }));
      return readPage(pageOf(page, postsOnPage, total).page, text);
    },
    refetchOnMount: "always",
    // The pager keeps its place while the next page is read.
    placeholderData: keepPreviousData,
  });
