import { queryOptions } from "@tanstack/react-query";
import { lateClient } from "~/core/backend/late-client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import type { Article } from "~/site/built/articles";
import type { ArticleBody } from "./read-body";

export type ArticleLink = Pick<Article, "slug" | "title" | "excerpt">;

/** An article with what its page shows around it. */
export interface FullArticle extends Omit<Article, "content" | "post_type"> {
  body: ArticleBody;
  older: ArticleLink | null;
  newer: ArticleLink | null;
  /** Other articles about the same topic. */
  related: ArticleLink[];
}

export const mostRelated = 4;

/** Reads an article from the backend, for those that were published after the build and have no page of their own. */
async function readArticle(slug: string): Promise<FullArticle | null> {
  const [client, { readBody }] = await Promise.all([lateClient(), import("./read-body")]);
  const found = await oneOrNone(
    client
      .from("blog_posts")
      .select(
        "id, title, slug, excerpt, pillar, reading_time_minutes, published_at, updated_at, featured_image_url, target_keywords, meta_title, meta_description, content",
      )
      .eq("slug", slug)
      .eq("status", "published")
      .maybeSingle(),
  );
  if (!found) return null;
  const { content, ...article } = found;
  const others = () =>
    client.from("blog_posts").select("slug, title, excerpt").eq("status", "published").neq("id", article.id);
  const at = article.published_at ?? article.updated_at;
  const [older, newer, related] = await Promise.all([
    rowsOf(others().lt("published_at", at).order("published_at", { ascending: false }).limit(1)),
    rowsOf(others().gt("published_at", at).order("published_at").limit(1)),
    rowsOf(
      others()
        .eq("pillar", article.pillar)
        .order("published_at", { ascending: false, nullsFirst: false })
        .order("id")
        .limit(mostRelated),
    ),
  ]);
  return { ...article, body: readBody(content), older: older[0] ?? null, newer: newer[0] ?? null, related };
}

/** Whether an article hasn't changed since the build. Then the scripts that draw its text needn't be fetched. */
async function isAsBuilt({ id, updated_at }: FullArticle): Promise<boolean> {
  const client = await lateClient();
  const found = await oneOrNone(
    client.from("blog_posts").select("updated_at").eq("id", id).eq("status", "published").maybeSingle(),
  );
  return found?.updated_at === updated_at;
}

export const articleQuery = (slug: string | undefined, built: FullArticle | null) =>
  queryOptions({
    queryKey: ["blog-article", slug],
    meta: { shows: ["blog_posts"] },
    queryFn: async () => (built && (await isAsBuilt(built)) ? built : readArticle(slug ?? "")),
    enabled: slug !== undefined,
    // The built article is checked at once, since staff may have changed or withdrawn it.
    ...(built && { initialData: built, initialDataUpdatedAt: 0, refetchOnMount: true }),
  });
