/*
 * The gettingStarted article goes to the shared article page and also to the metadata builder.
 */
import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { gettingStarted } from "~/site/knowledge/getting-started";

export const meta = () => articleMeta(gettingStarted);

function GettingStartedPage() {
  return <ArticlePage article={gettingStarted} />;
}

export { GettingStartedPage as default };
