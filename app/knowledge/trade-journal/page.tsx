import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { tradeJournal } from "~/site/knowledge/trade-journal";

export const meta = () => articleMeta(tradeJournal);

export default function TradeJournalPage() {
  return <ArticlePage article={tradeJournal} />;
}
