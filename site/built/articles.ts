import type { Tables } from "~/core/backend/database.gen";
import articles from "./articles.json";

export type Article = Pick<
  Tables<"blog_posts">,
  | "id"
  | "title"
  | "slug"
  | "excerpt"
  | "pillar"
  | "post_type"
  | "reading_time_minutes"
  | "published_at"
  | "updated_at"
  | "featured_image_url"
  | "target_keywords"
  | "meta_title"
  | "meta_description"
  | "content"
>;

/**
 * All articles that were published when the site was built, newest first. Only loaders may import this: no page's
 * script may carry them.
 */
export const builtArticles: Article[] = articles;
