import { queryOptions } from "@tanstack/react-query";
import { lateClient } from "~/core/backend/late-client";
import { allRows, containing, quoted, rowsOf } from "~/core/backend/rows";
import type { Article } from "~/site/built/articles";

/** What a card shows of an article. */
export type PostCardData = Omit<
  Article,
  "content" | "updated_at" | "target_keywords" | "meta_title" | "meta_description"
>;

export interface PostsPage {
  posts: PostCardData[];
  /** The number of posts on all pages. */
  total: number;
}

export const postsPerPage = 12;

const cardColumns =
  "id, title, slug, excerpt, pillar, post_type, reading_time_minutes, published_at, featured_image_url";

async function publishedPosts(page: number, pillar: string | null, search: string | null): Promise<PostsPage> {
  const client = await lateClient();
  let read = client.from("blog_posts").select(cardColumns, { count: "exact" }).eq("status", "published");
  if (pillar) read = read.eq("pillar", pillar);
  if (search) {
    const pattern = quoted(containing(search));
    read = read.or(`title.ilike.${pattern},excerpt.ilike.${pattern}`);
  }
  const first = (page - 1) * postsPerPage;
  const answer = await read
    .order("published_at", { ascending: false, nullsFirst: false })
    .order("id")
    .range(first, first + postsPerPage - 1);
  return { posts: await rowsOf(Promise.resolve(answer)), total: answer.count ?? 0 };
}

/** One page of the list. The first page of all posts can come with the site, as `built`. */
export const postsQuery = (page: number, pillar: string | null, search: string | null, built?: PostsPage) =>
  queryOptions({
    queryKey: ["blog-posts-public", page, postsPerPage, pillar, search],
    meta: { shows: ["blog_posts"] },
    queryFn: () => publishedPosts(page, pillar, search),
    staleTime: 120_000,
    // Together with `staleTime`: posts older than that are read again when somebody comes back.
    refetchOnMount: true,
    ...(built && built.posts.length > 0 && page === 1 && !pillar && !search && asBuilt(built)),
  });

/** Shows what was built at once, and asks the backend for what has been published or withdrawn since. */
const asBuilt = <T>(built: T) => ({ initialData: built, initialDataUpdatedAt: 0 });

/** All posts about one topic. They begin with the built ones, if there are any. */
export const pillarQuery = (pillar: string, built: PostCardData[] | undefined) =>
  queryOptions({
    queryKey: ["blog-posts-public", "pillar", pillar],
    meta: { shows: ["blog_posts"] },
    queryFn: async (): Promise<PostCardData[]> => {
      const client = await lateClient();
      return allRows((from, to) =>
        client
          .from("blog_posts")
          .select(cardColumns)
          .eq("status", "published")
          .eq("pillar", pillar)
          .order("published_at", { ascending: false, nullsFirst: false })
          .order("id")
          .range(from, to),
      );
    },
    refetchOnMount: true,
    ...(built && asBuilt(built)),
  });
