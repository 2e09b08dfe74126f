import { type LoaderFunctionArgs, useLoaderData } from "react-router";
import { pageMeta } from "~/core/page-meta";
import { articleData, articleDescription } from "~/site/blog/article/article-data";
import { ArticlePage } from "~/site/blog/article/article-page";
import type { FullArticle } from "~/site/blog/article/article-reads";
import { builtArticle } from "~/site/blog/built-posts";

export const loader = ({ params }: LoaderFunctionArgs) => builtArticle(params.slug);
/**
 * After a link was followed inside the site, the article is read from the backend, since it may have been published
 * after the build.
 */
export const clientLoader = () => null;

export const meta = ({ loaderData: article }: { loaderData?: FullArticle | null }) =>
  article
    ? pageMeta({
        title: article.meta_title || article.title,
        description: articleDescription(article),
        path: `/blog/${article.slug}/`,
        data: articleData(article),
      })
    : pageMeta({ title: "Article", robots: "noindex" });

function BlogArticlePage() {
  return <ArticlePage built={useLoaderData<FullArticle | null>()} />;
}

export { BlogArticlePage as default };
