import { z } from "zod";
import type { Tables, TablesInsert } from "~/core/backend/database.gen";
import { fieldTime } from "../typed-dates";

export type BlogPost = Tables<"blog_posts">;

export type BlogPostStatus = "draft" | "approved" | "published";

export const statusNames: Record<BlogPostStatus, string> = {
  draft: "Draft",
  approved: "Approved",
  published: "Published",
};

/** The names for staff. The public blog has less room, and a shorter name for one of them. */
export const pillarNames: Record<string, string> = {
  "trading-education": "Trading Education",
  "signal-based-trading": "Signal-Based Trading",
  "execution-order-types": "Execution & Order Types",
  "market-analysis": "Market Analysis",
};

export const postTypeNames: Record<string, string> = {
  article: "Article",
  guide: "Guide",
  analysis: "Analysis",
  tutorial: "Tutorial",
};

/** Adds the value that a post has already, so that it stays until somebody chooses another. */
export const withStored = (names: Record<string, string>, stored: string | undefined): Record<string, string> =>
  !stored || Object.hasOwn(names, stored) ? names : { ...names, [stored]: stored };

/** The editor's values, which are kept on the device until they are saved. */
export const blogPostForm = z.object({
  title: z.string(),
  slug: z.string(),
  excerpt: z.string(),
  pillar: z.string(),
  post_type: z.string(),
  status: z.enum(Object.keys(statusNames) as BlogPostStatus[]),
  content: z.string(),
  meta_title: z.string(),
  meta_description: z.string(),
  featured_image_url: z.string(),
  target_keywords: z.string(),
  /** A date and time in the user's time zone, such as 2027-01-03T14:05. */
  scheduled_publish_at: z.string(),
});

export type BlogPostForm = z.output<typeof blogPostForm>;

const blankPost: BlogPostForm = {
  title: "",
  slug: "",
  excerpt: "",
  pillar: "trading-education",
  post_type: "article",
  status: "draft",
  content: "",
  meta_title: "",
  meta_description: "",
  featured_image_url: "",
  target_keywords: "",
  scheduled_publish_at: "",
};

/** The editor's values for a post, or for a new one. */
export const formOfPost = (post?: BlogPost): BlogPostForm =>
  post
    ? {
        title: post.title,
        slug: post.slug,
        excerpt: post.excerpt ?? "",
        pillar: post.pillar,
        post_type: post.post_type,
        status: post.status as BlogPostStatus,
        content: post.content,
        meta_title: post.meta_title ?? "",
        meta_description: post.meta_description ?? "",
        featured_image_url: post.featured_image_url ?? "",
        target_keywords: post.target_keywords?.join(", ") ?? "",
        scheduled_publish_at: post.scheduled_publish_at ? fieldTime(post.scheduled_publish_at) : "",
      }
    : blankPost;

const keywordsIn = (text: string): string[] | null => {
  const keywords = text.split(",").flatMap((keyword) => keyword.trim() || []);
  return keywords.length > 0 ? keywords : null;
};

/** The columns to store for the editor's values. */
export const toBlogPostPayload = (form: BlogPostForm) =>
  ({
    title: form.title.trim(),
    slug: form.slug.trim(),
    excerpt: form.excerpt.trim() || null,
    pillar: form.pillar,
    post_type: form.post_type,
    content: form.content,
    meta_title: form.meta_title.trim() || null,
    meta_description: form.meta_description.trim() || null,
    featured_image_url: form.featured_image_url.trim() || null,
    target_keywords: keywordsIn(form.target_keywords),
    scheduled_publish_at: form.scheduled_publish_at || null,
    status: form.status,
  }) satisfies TablesInsert<"blog_posts">;

/** Makes an article's address from its title, without letters that an address can't have. */
export const slugifyTitle = (title: string): string =>
  title
    .toLowerCase()
    .replace(/\s+/g, "-")
    .replace(/[^a-z0-9-]/g, "")
    .replace(/-+/g, "-")
    .replace(/^-|-$/g, "");
