/*
 * Shows the knowledge article on trade journals, not the journal itself, with matching metadata.
 */
import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { tradeJournal } from "~/site/knowledge/trade-journal";

export const meta = () => articleMeta(tradeJournal);

function TradeJournalPage() {
  return <ArticlePage article={tradeJournal} />;
}

export { TradeJournalPage as default };
