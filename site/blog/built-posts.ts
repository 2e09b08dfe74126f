import type { Article } from "~/site/built/articles";
import { type ArticleLink, type FullArticle, mostRelated } from "./article/article-reads";
import { type PostCardData, type PostsPage, postsPerPage } from "./post-reads";

/**
 * The articles as they were when the site was built. Only loaders may call this: a page's script must not carry them
 * all.
 */
const builtArticles = async (): Promise<Article[]> => (await import("~/site/built/articles")).builtArticles;

const card = ({
  content: _content,
  updated_at: _at,
  target_keywords: _words,
  meta_title: _title,
  meta_description: _text,
  ...rest
}: Article): PostCardData => rest;

export async function builtFirstPage(): Promise<PostsPage> {
  const articles = await builtArticles();
  return { posts: articles.slice(0, postsPerPage).map(card), total: articles.length };
}

export async function builtPillarPosts(pillar: string): Promise<PostCardData[]> {
  return (await builtArticles()).filter((article) => article.pillar === pillar).map(card);
}

const link = ({ slug, title, excerpt }: Article): ArticleLink => ({ slug, title, excerpt });

/** An article for its built page; null for the page that stands for all articles which weren't there at the build. */
export async function builtArticle(slug: string | undefined): Promise<FullArticle | null> {
  const articles = await builtArticles();
  const at = articles.findIndex((article) => article.slug === slug);
  const found = articles[at];
  if (!found) return null;
  const { content, post_type: _type, ...article } = found;
  const [older, newer] = [articles[at + 1], articles[at - 1]];
  const related = articles.filter((other) => other !== found && other.pillar === article.pillar);
  const { readBody } = await import("./article/read-body");
  return {
    ...article,
    body: readBody(content),
    older: older ? link(older) : null,
    newer: newer ? link(newer) : null,
    related: related.slice(0, mostRelated).map(link),
  };
}
