/*
 * Checks the calculation together with its formatting, from typed texts to the strings that are
 * displayed. The table follows single trades through all figures; the second test covers which
 * targets are counted and how they are named.
 */
import { expect, it } from "vitest";
import { directionOf, evText, formatDistance, formatRatio, riskRewardResults } from "./risk-reward";

/**
 * Makes switched-on slots, one for each price.
 */
const slots = (...prices: string[]) => prices.map((price) => ({ price, isEnabled: true }));

it.each([
  ["1.08500", "1.08200", "1.09200", "buy", "1:2.33", "30.0", ["0.00300", "0.00700"], "+$0.33 +$0.67 +$1.00 +$1.33"],
  ["1.085", "1.088", "1.079", "sell", "1:2.00", "33.3", ["0.00300", "0.00600"], "+$0.20 +$0.50 +$0.80 +$1.10"],
  ["100", "99", "101", "buy", "1:1.00", "50.0", ["1.00", "1.00"], "$-0.20 $0.00 +$0.20 +$0.40"],
  // With 40% wins the result is computed as a little more than 0, hence the plus.
  ["100", "98", "103", "buy", "1:1.50", "40.0", ["2.00", "3.00"], "+$0.00 +$0.25 +$0.50 +$0.75"],
  ["100", "99", "112.5", "buy", "1:12.5", "7.4", ["1.00", "12.50"], "+$4.40 +$5.75 +$7.10 +$8.45"],
])("weighs %s with a stop at %s against %s", (entry, stop, target, direction, ratio, breakeven, distances, ev) => {
  expect(directionOf(entry, stop)).toBe(direction);
  const [result] = riskRewardResults(entry, stop, slots(target));
  expect(result && formatRatio(result.ratio)).toBe(ratio);
  expect(result?.breakevenWinRate.toFixed(1)).toBe(breakeven);
  expect(result && [result.riskPips, result.rewardPips].map(formatDistance)).toEqual(distances);
  // The values belong to win rates of 40, 50, 60 and 70%. In the first row, 0.4 × 2.33 - 0.6 gives
  // +$0.33.
  expect(result?.ev.map(({ value }) => evText(value)).join(" ")).toBe(ev);
});

it("skips targets on the wrong side, and those that are switched off", () => {
  const labels = (entry: string, stop: string, targets = slots("99", "102", "103")) =>
    riskRewardResults(entry, stop, targets).map(({ label }) => label);
  // The names keep the position of the slot: with TP1 dropped, the others do not move up.
  expect(labels("100", "99")).toEqual(["TP2", "TP3"]);
  expect(labels("100", "101")).toEqual(["TP1"]);
  // The second slot is empty and the third switched off, though its price would count.
  expect(labels("100", "99", [...slots("101", ""), { price: "103", isEnabled: false }])).toEqual(["TP1"]);
  // Equal prices give no direction, and so no results.
  expect(labels("100", "100")).toEqual([]);
  expect(labels("", "99")).toEqual([]);
});
