/*
 * Names the signed-in trade journal; the public page about it has its own address,
 * "trade-journal".
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Trade Journal",
    description: "Track your trades, analyze performance, and improve discipline with the Vornacle trade journal.",
    robots: "noindex, nofollow",
  });

export { TradeJournalPage as default } from "~/journal/trades/trade-journal-page";
