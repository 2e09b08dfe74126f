import { siteOrigin } from "../../core/settings";
import type { Article } from "../../site/built/articles";

const signs: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;" };
/** Characters that aren't allowed in XML: a single one would keep readers from opening the whole feed. */
const unkept = /[^\t\n\r\u{20}-\u{D7FF}\u{E000}-\u{FFFD}\u{10000}-\u{10FFFF}]/gu;

const element = (name: string, text: string): string =>
  `<${name}>${text.replace(unkept, "").replace(/[&<>]/g, (sign) => signs[sign] ?? sign)}</${name}>`;

function item({ title, slug, excerpt, published_at }: Article): string {
  const address = `${siteOrigin}/blog/${slug}/`;
  const parts = [
    element("title", title),
    element("link", address),
    element("guid", address),
    ...(excerpt ? [element("description", excerpt)] : []),
    ...(published_at ? [element("pubDate", new Date(published_at).toUTCString())] : []),
  ];
  return `<item>${parts.join("")}</item>`;
}

/** The blog for feed readers, newest first. */
export const blogFeed = (articles: Article[]): string =>
  `<?xml version="1.0" encoding="utf-8"?>
<rss version="2.0"><channel>
${element("title", "Vornacle Blog")}
${element("link", `${siteOrigin}/blog/`)}
${element("description", "Trading education, signal strategies, and market analysis.")}
${articles.map(item).join("\n")}
</channel></rss>
`;
