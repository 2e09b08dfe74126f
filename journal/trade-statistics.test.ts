import { expect, it } from "vitest";
import { testTrade } from "./test-trade";
import { computeMaxDrawdown, groupStats, riskLevelOf, summarizeTrades } from "./trade-statistics";

const withResults = (...results: (number | null)[]) => results.map((pnl) => testTrade({ pnl }));

it("counts a trade without a result in neither wins nor losses, and one without R in everything but R", () => {
  const trades = withResults(10, -5, null, 0);
  expect(summarizeTrades(trades)).toEqual({ total: 4, wins: 1, losses: 1, totalPnl: 5, winRate: 25, avgR: 2 });
  expect(groupStats([...trades, testTrade({ stop_loss: null })])).toMatchObject({ trades: 5, rCount: 4, avgR: 2 });
  expect(summarizeTrades([])).toEqual({ total: 0, wins: 0, losses: 0, totalPnl: 0, winRate: 0, avgR: 0 });
});

it("finds the worst run from either end", () => {
  const trades = withResults(100, -50, null, -80, 30);
  expect(computeMaxDrawdown(trades)).toBe(-130);
  expect(computeMaxDrawdown(trades.reverse())).toBe(-130);
  expect(computeMaxDrawdown(withResults(0.1, 0.2, 5))).toBe(0);
});

it.each([
  [null, "medium"],
  [1, "low"],
  [1.5, "medium"],
  [2, "medium"],
  [2.5, "high"],
])("a trade that risked %s percent has a %s risk", (percentage, level) => {
  expect(riskLevelOf(percentage)).toBe(level);
});
