import type { MetaDescriptor } from "react-router";
import { siteOrigin } from "./settings";

interface PageHead {
  title?: string;
  description?: string;
  keywords?: string;
  /** The page's own address for search engines, such as "/api-docs/". */
  path?: string;
  /** The title of links in other networks, and a short one for those with little room. */
  social?: { title: string; short: string };
  /** Structured data for search engines. */
  data?: Record<string, unknown>;
  /** Pages for one user are no use in a search result. */
  robots?: "noindex" | "noindex, nofollow";
}

const siteName = "Vornacle";
const siteKeywords = "trading signals, forex signals, crypto signals, trade journal, signal providers";
const siteDescription =
  "Follow trading signals with a record you can check: entry, stop and targets, live status and an honest history.";

/** The head of a page: its own title and description in the site's common frame. */
export function pageMeta({ title, description = siteDescription, ...head }: PageHead): MetaDescriptor[] {
  const { keywords = siteKeywords, path, social, data, robots } = head;
  const fullTitle = title ? `${title} | ${siteName}` : `${siteName}: trading signals you can check`;
  const image = `${siteOrigin}/og-image.png`;
  return [
    { title: fullTitle },
    { name: "description", content: description },
    { name: "application-name", content: siteName },
    { name: "author", content: siteName },
    { name: "keywords", content: keywords },
    { name: "robots", content: robots ?? "index, follow" },
    { property: "og:site_name", content: siteName },
    { property: "og:title", content: social?.title ?? fullTitle },
    { property: "og:description", content: description },
    { property: "og:image", content: image },
    { property: "og:image:width", content: "1200" },
    { property: "og:image:height", content: "630" },
    { property: "og:image:alt", content: "Vornacle: trading signals you can check" },
    { name: "twitter:card", content: "summary_large_image" },
    ...(social ? [{ name: "twitter:title", content: social.short }] : []),
    ...(path ? [{ tagName: "link", rel: "canonical", href: siteOrigin + path }] : []),
    ...(data ? [{ "script:ld+json": data }] : []),
  ];
}
