/*
 * Checks the position size and the risk-reward calculators with input as it is typed, as strings.
 * Both answer with formatted figures, or with null when the input can't be worked with.
 */
import { expect, it } from "vitest";
import { positionSize } from "./position-size";
import { riskReward } from "./risk-reward";

// Sizes are cut, not rounded: $100 over a distance of 6 is 16.666..., shown as 16.6666, since
// rounding up would risk more than was asked for. Leverage is the entry divided by the distance to
// the stop, as in 200 / 10 = 20.
it.each([
  [
    { assetType: "forex", balance: "10000", riskPercent: "2", entry: "1.0850", stop: "1.0800" },
    "0.40 lots, $200.00, 0.46%, 217.0x",
  ],
  [
    { assetType: "crypto", balance: "5 000,0", riskPercent: "1", entry: "200", stop: "190" },
    "5.0000 units, $50.00, 5.00%, 20.0x",
  ],
  // 0.29 in decimals, 0.28999999999999998 as it is computed
  [
    { assetType: "forex", balance: "2900", riskPercent: "1", entry: "1.001", stop: "1" },
    "0.29 lots, $29.00, 0.10%, 1001.0x",
  ],
  [
    { assetType: "stocks", balance: "10000", riskPercent: "1", entry: "20", stop: "14" },
    "16.6666 shares, $100.00, 30.00%, 3.3x",
  ],
  [
    { assetType: "forex", balance: "10000", riskPercent: "2", entry: "154.5", stop: "154" },
    "null, $200.00, 0.32%, 309.0x",
  ],
  [{ assetType: "stocks", balance: "10000", riskPercent: "2", entry: "10", stop: "10" }, null],
  [{ assetType: "stocks", balance: "-1", riskPercent: "2", entry: "10", stop: "9" }, null],
] as const)("sizes a position of %j", (input, shown) => {
  const size = positionSize(input);
  // A null result passes through as null, while a null size within a result is written out as the
  // word "null".
  const text = size && `${size.positionSize}, $${size.riskAmount}, ${size.stopLossPercent}%, ${size.leverage}x`;
  expect(text).toBe(shown);
});

/**
 * Allocations go by place; a fourth target would get 0.
 */
const targets = (...prices: string[]) =>
  prices.map((price, at) => ({ id: price, price, allocation: ["50", "30", "20"][at] ?? "0" }));

it("weighs the targets of a trade against its stop", () => {
  // The weighted figure is 1 × 50% + 2 × 30% + 3 × 20% = 1.70.
  const analysis = riskReward({ direction: "long", entry: "100", stop: "95", targets: targets("105", "110", "115") });
  expect(analysis).toMatchObject({ weightedRR: "1.70", riskPercent: "5.00" });
  expect(analysis?.targets.map(({ rr, profitPercent }) => `${rr} ${profitPercent}`)).toEqual([
    "1.00 5.00",
    "2.00 10.00",
    "3.00 15.00",
  ]);
});

it("numbers the targets that have a price, and says which lie on the wrong side", () => {
  // The empty price is left out before numbering, so 90 becomes target 1. For a short, 110 lies
  // above the entry and so on the losing side.
  const input = { direction: "short", entry: "100", stop: "105", targets: targets("", "90", "110") } as const;
  const found = riskReward(input)?.targets.map(({ index, isValid }) => [index, isValid]);
  expect(found).toEqual([
    [1, true],
    [2, false],
  ]);
  expect(riskReward({ ...input, stop: "" })).toBeNull();
});
