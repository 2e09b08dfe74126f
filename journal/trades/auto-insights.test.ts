/*
 * Feeds small sets of closed trades to the insights and compares the exact sentences. Each set is
 * built so that at most one remark applies, and the summary is computed from the same trades, as
 * the function expects.
 */
import { expect, it } from "vitest";
import { endedAt, testTrade } from "../test-trade";
import { summarizeTrades } from "../trade-statistics";
import { buildAutoInsights } from "./auto-insights";

/** Trades without an R multiple unless `more` gives them one. */
const trades = (wins: number, losses: number, more = {}) =>
  Array.from({ length: wins + losses }, (_, at) => testTrade({ pnl: at < wins ? 5 : -5, stop_loss: null, ...more }));
const short = { direction: "short" };

const fallback = "Keep journaling to unlock more insights. Need at least 5 closed trades for deeper analysis.";

// One win of 5 is a poor rate, but too few trades for a remark. In the direction cases the overall
// rate is 50 percent, which keeps the win rate silent. The last two set `pnl` to 0, so nothing
// counts as a win, and take their R from the prices: a gain of 1.5 on a risk of 1 is 1.50R.
it.each([
  ["too few trades", trades(2, 0), []],
  ["7 wins of 10", trades(7, 3), ["Strong win rate of 70% across 10 trades."]],
  ["1 win of 5", trades(1, 4), [fallback]],
  ["2 wins of 6", trades(2, 4), ["Win rate is 33%. Consider reviewing your entry criteria."]],
  ["better longs", [...trades(3, 1), ...trades(1, 3, short)], ["You perform better on long trades (75% vs 25%)."]],
  ["better shorts", [...trades(1, 3), ...trades(3, 1, short)], ["You perform better on short trades (75% vs 25%)."]],
  ["a gap of exactly 20 points", [...trades(3, 2), ...trades(2, 3, short)], [fallback]],
  [
    "1R on average",
    trades(2, 2, { ...endedAt(1), pnl: 0 }),
    ["Average R-multiple: 1.00R. Consider tightening stop-losses."],
  ],
  [
    "more than 1R",
    trades(2, 2, { ...endedAt(1.5), pnl: 0 }),
    ["Average R-multiple: 1.50R. Good risk-reward management."],
  ],
])("says of %s what follows from it", (_, closed, insights) => {
  expect(buildAutoInsights(closed, summarizeTrades(closed))).toEqual(insights);
});
