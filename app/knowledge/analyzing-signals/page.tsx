/*
 * The analyzingSignals article supplies both the page's text and its metadata through the shared
 * article module.
 */
import { analyzingSignals } from "~/site/knowledge/analyzing-signals";
import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";

export const meta = () => articleMeta(analyzingSignals);

function AnalyzingSignalsPage() {
  return <ArticlePage article={analyzingSignals} />;
}

export { AnalyzingSignalsPage as default };
