/*
 * Checks the ratio and its two ratings for typed, known and guessed entries, and the inputs for
 * which there is no preview.
 */
import { expect, it } from "vitest";
import { riskRewardPreview } from "./risk-reward-preview";

// In the first row the entry is halfway, at 1.1025, so 0.0075 stands against 0.0075. The rows with
// 1.50 and 2.00 sit exactly on the limits of the ratings, which include them. The last row has its
// levels the wrong way round for a buy and still gets a ratio.
it.each([
  ["market", null, 1.095, 1.11, "1.00", false, false],
  ["market", 1.099, 1.095, 1.11, "2.75", true, true],
  ["buy_limit", 1.1, 1.095, 1.1075, "1.50", true, false],
  ["buy_limit", 1.1, 1.095, 1.11, "2.00", true, true],
  ["buy_limit", 1.1, 1.11, 1.095, "0.50", false, false],
] as const)("%s at %s with stop %d and target %d pays 1:%s", (order_type, price, stop_loss, take_profit_1, ...rest) => {
  const entry = order_type === "market" ? { market_price: price } : { entry_price: price };
  const preview = riskRewardPreview({ order_type, stop_loss, take_profit_1, ...entry });
  expect([preview?.ratio.toFixed(2), preview?.isGood, preview?.isGreat]).toEqual(rest);
});

// In turn: no entry, a stop at the entry so that nothing is risked, no stop, and a target of 0,
// which counts as missing.
it.each([
  ["buy_limit", null, 1.095, 1.11],
  ["buy_limit", 1.1, 1.1, 1.11],
  ["market", 1.1, null, 1.11],
  ["market", null, 1.1, 0],
] as const)(
  "%s at %s with stop %s and target %s pays nothing yet",
  (order_type, entry_price, stop_loss, take_profit_1) =>
    expect(riskRewardPreview({ order_type, entry_price, stop_loss, take_profit_1 })).toBeNull(),
);
