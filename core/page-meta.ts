import type { MetaDescriptor } from "react-router";
import { siteOrigin } from "./settings";

interface PageHead {
  title?: string;
  description?: string;
  /** Structured data for search engines. */
  data?: Record<string, unknown>;
  /** Pages for one user are no use in a search result. */
  robots?: "noindex" | "noindex, nofollow";
}

const siteName = "Vornacle";
const siteDescription =
  "Follow trading signals with a record you can check: entry, stop and targets, live status and an honest history.";

/** The head of a page: its own title and description in the site's common frame. */
export function pageMeta({ title, description = siteDescription, data, robots }: PageHead): MetaDescriptor[] {
  const fullTitle = title ? `${title} | ${siteName}` : `${siteName}: trading signals you can check`;
  const image = `${siteOrigin}/og-image.png`;
  return [
    { title: fullTitle },
    { name: "description", content: description },
    { name: "application-name", content: siteName },
    { name: "author", content: siteName },
    { name: "keywords", content: "trading signals, forex signals, crypto signals, trade journal, signal providers" },
    { name: "robots", content: robots ?? "index, follow" },
    { property: "og:site_name", content: siteName },
    { property: "og:title", content: fullTitle },
    { property: "og:description", content: description },
    { property: "og:image", content: image },
    { property: "og:image:width", content: "1200" },
    { property: "og:image:height", content: "630" },
    { property: "og:image:alt", content: "Vornacle: trading signals you can check" },
    { name: "twitter:card", content: "summary_large_image" },
    ...(data ? [{ "script:ld+json": data }] : []),
  ];
}
