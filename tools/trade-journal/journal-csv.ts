import { csvField } from "~/core/csv-field";
import { plainFigure } from "~/tools/calculator/figures";
import { shortPrice } from "~/ui/format/prices";
import { type PublicJournalTrade, tradePnl, tradePnlPercent, tradeRiskReward } from "./journal-trade";

/** What would break the line, or run as a formula where the file is opened. */
const mustBeQuoted = /[",\r\n]|^[=+\-@]/;

const short = (value: number | null) => (value === null ? "" : shortPrice(value));
const cents = (value: number | null) => (value === null ? "" : plainFigure(value, 2));

const columns: [name: string, value: (trade: PublicJournalTrade) => string][] = [
  ["Asset", ({ asset }) => (mustBeQuoted.test(asset) ? csvField(asset) : asset)],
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
  ["Notes", ({ notes }) => csvField(notes)],
  ["Date", ({ createdAt }) => createdAt],
];

export const journalCsv = (trades: PublicJournalTrade[]): string =>
  [
    columns.map(([name]) => name).join(","),
    ...trades.map((trade) => columns.map(([, value]) => value(trade)).join(",")),
  ].join("\n");
