/*
 * Checks how trades become scores, ranks, a choice of two and groups of assets. Trades are built
 * from their R-multiple, so each case names only what matters to it.
 */
import { expect, it } from "vitest";
import { endedAt, testTrade } from "../test-trade";
import type { TradeJournalEntry } from "../trade-journal";
import { computeProviderFit, statsByAsset, withChoice } from "./provider-fit";

const of = (provider_id: string, multiple: number, said: Partial<TradeJournalEntry> = {}) =>
  testTrade({ provider_id, ...endedAt(multiple), ...said });
const times = (count: number, trade: TradeJournalEntry) => Array.from({ length: count }, () => trade);

/**
 * One second apart, yet in two different weeks.
 */
const wednesday = { entry_date: "2026-03-04T23:59:59Z" };
const thursday = { entry_date: "2026-03-05T00:00:00Z" };

// In the even week 1R and -1R cancel out, so only the second week counts and consistency is 100:
// 22.5 for 75% wins + 30 for 0.5R + 30 + 4 for four trades = 86.5. The sums of the two cases
// before it, 130 and -19, are cut to 100 and 0.
it.each([
  // 3 wins of 5, 0.5R on average, one good and one bad week: 18 + 30 + 15 + 5
  ["a mixed record", [...times(3, of("a", 1.5, wednesday)), ...times(2, of("a", -1, thursday))], 50, 68],
  ["a record beyond the scale", times(10, of("a", 2)), 100, 100],
  ["one bad trade", [of("a", -2)], 0, 0],
  [
    "a week that came out even",
    [of("a", 1, wednesday), of("a", -1, wednesday), ...times(2, of("a", 1, thursday))],
    100,
    86.5,
  ],
])("scores %s", (_, trades, consistency, fitScore) => {
  expect(computeProviderFit(trades, [])).toMatchObject([{ name: "Unknown Provider", consistency, fitScore }]);
});

// B stays before A because the sort is stable and b comes first among the trades; the order of
// `providers` plays no part.
it("ranks the provider of the later trade first among equals", () => {
  const providers = ["a", "b", "c"].map((id) => ({ id, name: id.toUpperCase() }));
  const rows = computeProviderFit([of("b", 0.5), of("a", 0.5), of("c", 1)], providers);
  expect(rows.map(({ name }) => name)).toEqual(["C", "B", "A"]);
});

it("compares the two that were chosen last", () => {
  const steps = ["a", "b", "c", "b"].map((_, at, ids) => ids.slice(0, at + 1).reduce(withChoice, [] as string[]));
  expect(steps).toEqual([["a"], ["a", "b"], ["b", "c"], ["c"]]);
});

it("breaks results down by what is traded, the best six first", () => {
  const assets = ["EUR/USD", "GBP/USD", "US30", "EUR/GBP", "XAU/USD", "BTC/USD", "ETH/USD", "NZD/USD"];
  // EUR averages -0.15R over two trades and so falls behind GBP with -0.1R. NZD comes seventh and
  // is cut off.
  const rows = statsByAsset(assets.map((asset, at) => of("a", asset === "US30" ? 5 : -at / 10, { asset })));
  expect(rows.map(({ asset, trades }) => `${asset} ${trades}`)).toEqual([
    "US30 1",
    "GBP 1",
    "EUR 2",
    "XAU 1",
    "BTC 1",
    "ETH 1",
  ]);
});
