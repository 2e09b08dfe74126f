import { cutText } from "~/core/cut-text";
import type { StructuredData } from "~/core/page-meta";
import { authorName, authorUrl, siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, publisher } from "~/core/structured-data";
import type { FullArticle } from "./article-reads";

export const articleUrl = (slug: string): string => `${siteOrigin}/blog/${encodeURIComponent(slug)}/`;

/**
 * What search results say below the title: the authors' own description or, without one, the first keyword and the
 * article's beginning.
 */
export function articleDescription({ meta_description: own, target_keywords, excerpt, body }: FullArticle): string {
  if (own) return own;
  const [keyword] = target_keywords ?? [];
  // The first three sentences. The full stop of the last one is cut off, since the article goes on.
  const opening = body.opening.split(". ").slice(0, 3).join(". ") || excerpt || "";
  const text = keyword ? `Learn ${keyword.toLowerCase()} — ${opening}` : opening;
  return text.length > 160 ? `${cutText(text, 157)}...` : text;
}

/** Who signs the articles. */
const author = authorName
  ? {
      "@type": "Person",
      name: authorName,
      jobTitle: "Founder & CEO, Vornacle",
      ...(authorUrl && { url: authorUrl, sameAs: authorUrl }),
    }
  : organization;

export function articleData(article: FullArticle): StructuredData[] {
  const { title, slug, excerpt, published_at, updated_at, featured_image_url, target_keywords, body } = article;
  return [
    breadcrumbData(["Blog", "/blog"], [title, `/blog/${encodeURIComponent(slug)}/`]),
    {
      "@type": "BlogPosting",
      headline: title,
      description: excerpt ?? undefined,
      datePublished: published_at ?? undefined,
      dateModified: updated_at,
      author,
      publisher,
      mainEntityOfPage: articleUrl(slug),
      image: featured_image_url ?? undefined,
      wordCount: body.words,
      keywords: target_keywords?.join(", "),
    },
  ];
}
