/*
 * Checks the arithmetic of the journal, the reading of the form and the CSV export, all without a
 * page or storage. The trades are made by tradeFrom from a filled-in form and then altered, so the
 * tests also cover how those parts fit together. A fixed time keeps dates and ids predictable.
 */
import { expect, it } from "vitest";
import { journalCsv } from "./journal-csv";
import { journalStats, type PublicJournalTrade, tradePnl, tradePnlPercent, tradeRiskReward } from "./journal-trade";
import { noTrade, ratioPreview, tradeFrom } from "./trade-form-values";

const now = new Date("2026-12-19T15:33:46.123Z");
const filledIn = { ...noTrade, asset: "EUR/USD", entry: "1.085" };
const trade = (change: Partial<PublicJournalTrade> = {}) => ({
  ...(tradeFrom(filledIn, now) as PublicJournalTrade),
  ...change,
});
/**
 * A later `change` wins, so a case can replace even the exit price or the status.
 */
const closed = (exitPrice: number, change: Partial<PublicJournalTrade> = {}) =>
  trade({ exitPrice, status: "closed", ...change });

// The size scales the amount but not the percentage: 0.005 on 1.085 is 0.4608 % for 1 unit as for
// 100,000. A sell turns the sign round, and an entry of 0 has no percentage, as it would mean
// dividing by 0.
it.each([
  [closed(1.09), 0.005, 0.4608],
  [closed(1.09, { positionSize: 100_000 }), 500, 0.4608],
  [closed(110, { direction: "sell", entryPrice: 100, positionSize: 2 }), -20, -10],
  [closed(110, { entryPrice: 0 }), 110, null],
])("reckons what a closed trade brought", (one, pnl, percent) => {
  expect(tradePnl(one)).toBeCloseTo(pnl, 9);
  percent === null ? expect(tradePnlPercent(one)).toBeNull() : expect(tradePnlPercent(one)).toBeCloseTo(percent, 4);
});

// Only the distances count: in the second case stop and target lie on the sides of a sell, though
// the trade is a buy, and 0.006 to 0.003 still gives 2. A stop at the entry leaves no risk to
// divide by.
it.each([
  ["1.085", "1.082", "1.092", 2.3, "1:2.3"],
  ["1.085", "1.088", "1.079", 2, "1:2.0"],
  ["1.085", "1.085", "1.092", null, "—"],
  ["1.085", "", "1.092", null, "—"],
])("relates the target to the stop: %s, %s, %s", (entry, stop, target, ratio, preview) => {
  const values = { ...filledIn, entry, stop, target };
  // An exact comparison: 0.007 to 0.003 is 2.33..., so the ratio itself has to be rounded to 2.3,
  // not just its preview.
  expect(tradeRiskReward(tradeFrom(values) as PublicJournalTrade)).toBe(ratio);
  expect(ratioPreview(values)).toBe(preview);
});

it("logs a trade as it is stored, and none that can't be read", () => {
  // Covers the lenient side of the form: spaces and small letters in the asset, an empty size and
  // a decimal comma.
  const logged = tradeFrom({ ...filledIn, asset: "other", typedAsset: " nas100 ", size: "", stop: "1,08" }, now);
  expect(logged?.id).toMatch(/^1797694426123-[a-z0-9]{1,6}$/);
  // The id is partly random and was matched above, so it is cut off here. That relies on tradeFrom
  // naming it first.
  expect(Object.entries(logged ?? {}).slice(1)).toEqual([
    ["asset", "NAS100"],
    ["direction", "buy"],
    ["entryPrice", 1.085],
    ["exitPrice", null],
    ["stopLoss", 1.08],
    ["takeProfit", null],
    ["positionSize", 1],
    ["notes", ""],
    ["session", ""],
    ["status", "open"],
    ["createdAt", "2026-12-19T15:33:46.123Z"],
    ["closedAt", null],
  ]);
  for (const change of [{ asset: "" }, { asset: "other", typedAsset: " " }, { entry: "" }, { stop: "1.0.8" }]) {
    expect(tradeFrom({ ...filledIn, ...change })).toBeNull();
  }
});

it("counts the last seven days", () => {
  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString();
  // The results are 10 and -5, and the open trade counts in the total but not in the win rate,
  // hence 1 of 2, or 50. The last trade is exactly seven days old and falls out.
  const trades = [
    closed(20, { entryPrice: 10 }),
    closed(5, { entryPrice: 10, createdAt: daysAgo(6.9) }),
    trade(),
    closed(99, { createdAt: daysAgo(7) }),
  ];
  expect(journalStats(trades, now.getTime())).toEqual({ total: 3, wins: 1, losses: 1, totalPnl: 5, winRate: 50 });
  // Gains of about 0.005 and -0.005 cancel out, and floating-point arithmetic must not leave a
  // tiny loss.
  const even = [1.105, 1.095].map((exit) => closed(exit, { entryPrice: 1.1 }));
  expect(journalStats(even, now.getTime()).totalPnl).toBeGreaterThanOrEqual(0);
  // Without closed trades the rate is 0, not the NaN of 0 / 0.
  expect(journalStats([], now.getTime()).winRate).toBe(0);
});

it("writes a file that spreadsheets read as it was meant", () => {
  // The comma, quotes and line break must all stay within one field, with the quotes doubled.
  const noted = closed(110, { direction: "sell", entryPrice: 100, positionSize: 2, notes: 'Late, "again"\nand large' });
  // A spreadsheet would take a leading "=" for a formula, so an apostrophe is expected before it.
  const risky = trade({ asset: "=1+1", stopLoss: 1.082, takeProfit: 1.092, session: "London" });
  expect(journalCsv([noted, risky])).toBe(
    [
      "Asset,Direction,Entry,Exit,SL,TP,Size,P&L,P&L%,R:R,Session,Notes,Date",
      'EUR/USD,sell,100,110,,,2,-20.00,-10.00,,,"Late, ""again""\nand large",2026-12-19T15:33:46.123Z',
      '"\'=1+1",buy,1.085,,1.082,1.092,1,,,2.3,London,"",2026-12-19T15:33:46.123Z',
    ].join("\n"),
  );
});
