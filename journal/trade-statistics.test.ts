/*
 * Checks the figures of the journal on small lists of trades: wins, averages, totals by unit, the
 * worst run and the risk level. Most cases change only the result of the standard test trade, so
 * its prices still give it an R multiple.
 */
import { expect, it } from "vitest";
import { outcomeColor } from "./outcome";
import { testTrade } from "./test-trade";
import { computeMaxDrawdown, groupStats, riskLevelOf, summarizeTrades } from "./trade-statistics";

/**
 * The R multiple doesn't depend on these results: each trade gains 0.01 on a risk of 0.005, which
 * is 2R.
 */
const withResults = (...results: (number | null)[]) => results.map((pnl) => testTrade({ pnl }));

it("counts a trade without a result in neither wins nor losses, and one without R in everything but R", () => {
  // One win among four trades makes 25 percent, as null and 0 still count in the total. The fifth
  // trade below has no stop, so it raises `trades` to 5 but leaves `rCount` at 4.
  const trades = withResults(10, -5, null, 0);
  expect(summarizeTrades(trades)).toMatchObject({ total: 4, wins: 1, losses: 1, winRate: 25, avgR: 2 });
  expect(groupStats([...trades, testTrade({ stop_loss: null })])).toMatchObject({ trades: 5, rCount: 4, avgR: 2 });
  expect(summarizeTrades([])).toMatchObject({ total: 0, wins: 0, losses: 0, winRate: 0, avgR: 0 });
});

it("takes the signal's own result where nobody knows what it brought, and only there", () => {
  // With neither a result nor an exit price, only the stored word is left to decide. Two wins of
  // five make 40 percent, while sum, average and drawdown stay null.
  const withoutPrice = testTrade({ pnl: null, exit_price: null, signal_id: "id" });
  const told = (["win", "win", "loss", "break_even", null] as const).map((result) => ({ ...withoutPrice, result }));
  expect(summarizeTrades(told)).toMatchObject({
    wins: 2,
    losses: 1,
    winRate: 40,
    avgR: null,
    totalPnl: [{ unit: "%", sum: null }],
  });
  expect(computeMaxDrawdown(told)).toBeNull();
  expect(told.map(outcomeColor)).toEqual(["text-buy", "text-buy", "text-sell", "text-sell", "text-sell"]);
  // A known loss of 0.4 outweighs the stored "win".
  const lateEntry = testTrade({ pnl: -0.4, signal_id: "id", result: "win" });
  expect(summarizeTrades([lateEntry])).toMatchObject({ wins: 0, losses: 1 });
});

it("adds up the percents of signals and the dollars of own trades, and never both", () => {
  // The null among the signals adds nothing, so their sum is 1.5 percent beside the 5 dollars of
  // the own trades.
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
  // Forwards the sum peaks at 100 and falls to -30; backwards it peaks at 30 and falls to -100.
  // Both are a drop of 130.
  const trades = withResults(100, -50, null, -80, 30);
  expect(computeMaxDrawdown(trades)).toBe(-130);
  expect(computeMaxDrawdown(trades.reverse())).toBe(-130);
  expect(computeMaxDrawdown(withResults(0.1, 0.2, 5))).toBe(0);
});

// Both limits belong to the lower level: 1 is still low and 2 still medium.
it.each([
  [null, "medium"],
  [1, "low"],
  [1.5, "medium"],
  [2, "medium"],
  [2.5, "high"],
])("a trade that risked %s percent has a %s risk", (percentage, level) => {
  expect(riskLevelOf(percentage)).toBe(level);
});
