/*
 * Builds schema.org descriptions of the blog and of a topic's page for search engines. Both
 * describe their posts through listedPosting, where a missing summary or date becomes undefined,
 * which JSON.stringify leaves out.
 */
import type { StructuredData } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { organization } from "~/core/structured-data";
import { pillarLabel } from "./pillars";
import type { PostCardData } from "./post-reads";

/** What search engines learn of an article in a list. */
const listedPosting = ({ title, excerpt, slug, published_at, pillar }: PostCardData): StructuredData => ({
  "@type": "BlogPosting",
  headline: title,
  description: excerpt ?? undefined,
  url: `${siteOrigin}/blog/${slug}`,
  datePublished: published_at ?? undefined,
  articleSection: pillarLabel(pillar),
});

export const blogData = (posts: PostCardData[]): StructuredData => ({
  "@type": "Blog",
  name: "Vornacle Blog",
  description: "Expert trading education, signal strategy guides, and daily market analysis from verified providers.",
  url: `${siteOrigin}/blog/`,
  publisher: organization,
  blogPost: posts.map(listedPosting),
});

interface PillarPage {
  label: string;
  description: string;
  /**
   * Appended to the site's origin as it is, so it has to begin with a slash.
   */
  path: string;
  posts: PostCardData[];
}

/**
 * Without posts the spread gets false and adds nothing, so there is no empty ItemList. Positions
 * count from 1: the post at index 0 gets position 1.
 */
export const pillarData = ({ label, description, path, posts }: PillarPage): StructuredData => ({
  "@type": "CollectionPage",
  name: `${label} — Vornacle Blog`,
  description,
  url: siteOrigin + path,
  publisher: organization,
  ...(posts.length > 0 && {
    mainEntity: {
      "@type": "ItemList",
      itemListElement: posts.map((post, index) => ({
        "@type": "ListItem",
        position: index + 1,
        item: listedPosting(post),
      })),
    },
  }),
});
