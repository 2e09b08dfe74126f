/*
 * Turns journal trades into the text of a CSV file, with a header row and one row per trade in the
 * given order.
 */
import { csvText } from "~/core/download-csv";
import { plainFigure } from "~/tools/calculator/figures";
import { shortPrice } from "~/ui/format/prices";
import { type PublicJournalTrade, tradePnl, tradePnlPercent, tradeRiskReward } from "./journal-trade";

/**
 * A missing value becomes an empty cell, so it cannot be mistaken for a price of 0.
 */
const short = (value: number | null) => (value === null ? "" : shortPrice(value));
const cents = (value: number | null) => (value === null ? "" : plainFigure(value, 2));

/**
 * Name and value sit side by side because header and rows are both built from this list; a column
 * added or moved here stays aligned.
 */
const columns: [name: string, value: (trade: PublicJournalTrade) => string][] = [
  ["Asset", ({ asset }) => asset],
  ["Direction", ({ direction }) => direction],
  ["Entry", ({ entryPrice }) => short(entryPrice)],
  ["Exit", ({ exitPrice }) => short(exitPrice)],
  ["SL", ({ stopLoss }) => short(stopLoss)],
  ["TP", ({ takeProfit }) => short(takeProfit)],
  ["Size", ({ positionSize }) => short(positionSize)],
  ["P&L", (trade) => cents(tradePnl(trade))],
  ["P&L%", (trade) => cents(tradePnlPercent(trade))],
  ["R:R", (trade) => short(tradeRiskReward(trade))],
  ["Session", ({ session }) => session],
  ["Notes", ({ notes }) => notes],
  ["Date", ({ createdAt }) => createdAt],
];

export const journalCsv = (trades: PublicJournalTrade[]): string =>
  csvText(
    [columns.map(([name]) => name), ...trades.map((trade) => columns.map(([, value]) => value(trade)))],
    ["Notes"],
  );
