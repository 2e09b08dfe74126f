import type { MetaDescriptor } from "react-router";
import { siteOrigin, xAccountUrl } from "./settings";

/** One block in the vocabulary of schema.org; `core/structured-data.ts` makes the usual ones. */
export type StructuredData = Record<string, unknown>;

interface PageHead {
  /** The page's own, without the site's name. A page without one is titled by the site. */
  title?: string;
  description?: string;
  keywords?: string;
  /** The page's own address for search engines, with its last slash: "/api-docs/". */
  path?: string;
  /** The title of links in other networks, and a short one for those with little room. */
  social?: { title: string; short?: string };
  /** The picture of such links, 1200 by 630, where the page has one of its own. */
  picture?: { url: string; alt: string };
  data?: StructuredData | StructuredData[];
  /** Pages for one user are no use in a search result. */
  robots?: "noindex" | "noindex, nofollow";
}

const siteName = "Vornacle";
const siteTitle = `${siteName} – Global Trading Signal Marketplace`;
const sitePicture = { url: `${siteOrigin}/og-image.png`, alt: `${siteName} — Global Trading Signal Marketplace` };
const siteKeywords = "trading signals,forex signals,crypto signals,stock signals,trading platform";
const siteDescription =
  "Vornacle is a global trading signal marketplace connecting signal providers and traders across crypto, forex, stocks, commodities and indices.";

/** Tells feed readers where the blog's articles come in. */
export const blogFeed = {
  tagName: "link",
  rel: "alternate",
  type: "application/rss+xml",
  title: "Vornacle Blog",
  href: "/blog/feed.xml",
};

/** The head of a page: its own title and description in the site's common frame. */
export function pageMeta({ title, description = siteDescription, ...head }: PageHead): MetaDescriptor[] {
  const { keywords = siteKeywords, path, social, picture = sitePicture, data = [], robots = "index, follow" } = head;
  const isNamed = title?.includes(` | ${siteName}`); // "… | Vornacle Knowledge Base"
  const fullTitle = title ? `${title}${isNamed ? "" : ` | ${siteName}`}` : siteTitle;
  const socialTitle = social?.title ?? fullTitle;
  return [
    { title: fullTitle },
    { name: "description", content: description },
    { name: "application-name", content: siteName },
    { name: "author", content: siteName },
    { name: "keywords", content: keywords },
    { name: "robots", content: robots },
    { property: "og:type", content: "website" },
    { property: "og:site_name", content: siteName },
    { property: "og:title", content: socialTitle },
    { property: "og:description", content: description },
    { property: "og:image", content: picture.url },
    { property: "og:image:width", content: "1200" },
    { property: "og:image:height", content: "630" },
    { property: "og:image:alt", content: picture.alt },
    { name: "twitter:card", content: "summary_large_image" },
    ...(xAccountUrl ? [{ name: "twitter:site", content: `@${xAccountUrl.split("/").pop()}` }] : []),
    { name: "twitter:title", content: social?.short ?? socialTitle },
    { name: "twitter:description", content: description },
    { name: "twitter:image", content: picture.url },
    ...(path
      ? [
          { tagName: "link", rel: "canonical", href: siteOrigin + path },
          { property: "og:url", content: siteOrigin + path },
        ]
      : [blogFeed]),
    ...[data].flat().map((block) => ({ "script:ld+json": { "@context": "https://schema.org", ...block } })),
  ];
}
