/*
 * Checks `marginOf` against the real table of pairs, so a changed rate there can break the
 * expected figures. Results are mostly compared as formatted text, which hides floating-point
 * noise; the case of a balance that just suffices compares the numbers themselves.
 */
import { expect, it } from "vitest";
import { figure } from "~/tools/calculator/figures";
import { marginOf } from "./margin";
import { type MarginPair, marginPairs } from "./margin-pairs";

/**
 * Defaults to one lot at 1:100 in dollars without a balance; `more` comes last and overrides that.
 */
const position = (label: string, more: { lots?: number; leverage?: number; account?: string; balance?: number } = {}) =>
  marginOf({
    pair: marginPairs.find((one) => one.label === label) as MarginPair,
    lots: 1,
    leverage: 100,
    account: "USD",
    balance: 0,
    ...more,
  });

// The yen row shows the conversion: 108,500 dollars × 154.5 = 16,763,250, and a hundredth of it is
// the margin. For USD/TRY the base is the dollar, so the rate of 32.5 plays no part.
it.each([
  ["EUR/USD", {}, "1,085.00", "108,500.00", "1.00"],
  ["EUR/USD", { leverage: 500 }, "217.00", "108,500.00", "0.20"],
  ["EUR/USD", { account: "EUR" }, "1,000.00", "100,000.00", "1.00"],
  ["EUR/USD", { account: "JPY" }, "167,632.50", "16,763,250.00", "1.00"],
  ["USD/TRY", { lots: 0.1 }, "100.00", "10,000.00", "1.00"],
  ["XAU/USD", {}, "2,350.00", "235,000.00", "1.00"],
  ["XAG/USD", {}, "1,425.00", "142,500.00", "1.00"],
])("holds margin for %s with %o", (label, more, required, notional, ratio) => {
  const margin = position(label, more);
  expect(margin && [margin.requiredMargin, margin.notionalValue, margin.marginRatio].map((one) => figure(one))).toEqual(
    [required, notional, ratio],
  );
});

it.each([
  [10_000, "8,915.00", "921.7"],
  [1000, "-85.00", "92.2"],
])("says what a balance of %d leaves", (balance, free, level) => {
  const { freeMargin = 0, marginLevel = 0 } = position("EUR/USD", { balance }) ?? {};
  expect([figure(freeMargin), figure(marginLevel, 1)]).toEqual([free, level]);
});

it("finds a balance enough that equals the margin", () => {
  // 0.07 × 100,000 × 1.085 / 10 is exactly 759.5 on paper, but floating-point steps may miss it.
  // The default of -1 makes a missing free margin fail the test.
  const { freeMargin = -1, marginLevel } = position("EUR/USD", { lots: 0.07, leverage: 10, balance: 759.5 }) ?? {};
  expect(freeMargin).toBeCloseTo(0, 20);
  expect(marginLevel).toBe(100);
});

it("needs a position, and a balance for what depends on it", () => {
  expect(position("EUR/USD", { lots: 0 })).toBeNull();
  expect(position("EUR/USD", { lots: -1 })).toBeNull();
  expect(position("EUR/USD", { balance: -5 })).not.toHaveProperty("freeMargin");
});
