/*
 * Makes the text of an export, downloads it under a dated name and then reports success. The three
 * exports differ only in what they pass to `save`.
 */
import { downloadGeneratedFile } from "~/core/download-generated-file";
import { say } from "~/core/say";
import { rightNow } from "~/ui/clock";
import { dateText } from "~/ui/format/dates";
import type { TradeJournalEntry } from "../trade-journal";
import type { JournalSummary } from "../trade-statistics";
import { tradesCsv, tradingReport } from "./trade-files";

/**
 * The name joins kind, day and ending, as in "trades-2026-03-02.csv". The message comes last, so
 * an error thrown by the download leaves it unsaid.
 */
function save(text: string, kind: string, ending: string, mediaType: string, done: string): void {
  downloadGeneratedFile(text, `${kind}-${dateText(rightNow(), "yyyy-MM-dd")}.${ending}`, mediaType);
  say("success", done);
}

export const exportTradesCsv = (trades: TradeJournalEntry[]): void =>
  save(tradesCsv(trades), "trades", "csv", "text/csv", "Trades exported as CSV");

export const exportTradesJson = (trades: TradeJournalEntry[]): void =>
  save(JSON.stringify(trades, null, 2), "trades", "json", "application/json", "Trades exported as JSON");

/**
 * The summary must be computed from these same trades, or the report would contradict itself.
 */
export const exportTradingReport = (trades: TradeJournalEntry[], summary: JournalSummary): void =>
  save(tradingReport(trades, summary), "report", "txt", "text/plain", "Trade report generated");
