import { expect, it } from "vitest";
import { testTrade } from "./test-trade";
import { computeMaxDrawdown, groupStats, riskLevelOf, summarizeTrades } from "./trade-statistics";

const withResults = (...results: (number | null)[]) => results.map((pnl) => testTrade({ pnl }));

it("leaves a trade without a result out of the win rate, and one without R out of R", () => {
  const trades = withResults(10, -5, null, 0);
  expect(summarizeTrades(trades)).toMatchObject({
    total: 4,
    wins: 1,
    losses: 1,
    winRate: expect.closeTo(33.33, 2),
    avgR: 2,
  });
  expect(groupStats([...trades, testTrade({ stop_loss: null })])).toMatchObject({ trades: 5, rCount: 4, avgR: 2 });
  const unknown = { wins: 0, losses: 0, winRate: null, avgR: null };
  expect(summarizeTrades([])).toMatchObject({ total: 0, ...unknown });
  const closedWithoutPrice = testTrade({ pnl: null, exit_price: null, signal_id: "id" });
  expect(summarizeTrades([closedWithoutPrice])).toMatchObject({ ...unknown, totalPnl: [{ unit: "%", sum: null }] });
  expect(computeMaxDrawdown([closedWithoutPrice])).toBeNull();
  const results = ["win", "win", "loss", "break_even"] as const;
  const told = results.map((result) => ({ ...closedWithoutPrice, result }));
  expect(summarizeTrades(told)).toMatchObject({ wins: 2, losses: 1, winRate: 50 });
});

it("adds up the percents of signals and the dollars of own trades, and never both", () => {
  const [own, signals] = [withResults(10, -5), withResults(1.5, null).map((trade) => ({ ...trade, signal_id: "id" }))];
  const totals = [
    [own, [{ unit: "$", sum: 5 }]],
    [signals, [{ unit: "%", sum: 1.5 }]],
    [
      [...own, ...signals],
      [
        { unit: "%", sum: 1.5 },
        { unit: "$", sum: 5 },
      ],
    ],
    [[], [{ unit: "$", sum: 0 }]],
  ] as const;
  for (const [trades, total] of totals) expect(summarizeTrades([...trades]).totalPnl).toEqual(total);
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
