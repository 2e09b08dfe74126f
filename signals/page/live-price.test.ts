import { expect, it } from "vitest";
import { livePriceFigures, priceAge } from "./live-price-figures";
import { rangePositions } from "./range-positions";

const buy = { direction: "buy", entry: 100, stop: 98, targets: [102, 104], close: 101, isActivated: true };
const sell = { direction: "sell", entry: 100, stop: 102, targets: [98, 96], close: 99, isActivated: true };

it.each([
  ["measures to the first target", buy, { toStop: 3, toTarget: 1, profit: 1 }],
  ["measures to the next target once one is passed", { ...buy, close: 103 }, { toStop: 5, toTarget: 1, profit: 3 }],
  ["measures to the first target past all of them", { ...sell, close: 95 }, { toStop: 7, toTarget: 3, profit: 5 }],
  ["has no profit before the entry", { ...sell, isActivated: false }, { toStop: 3, toTarget: 1, profit: null }],
  [
    "copes with withheld levels",
    { ...buy, entry: 0, stop: 0, targets: [] },
    { toStop: null, toTarget: null, profit: null },
  ],
  ["calls next to nothing a zero", { ...buy, close: 99.999 }, { toStop: 1.999, toTarget: 2.001, profit: 0 }],
])("%s", (_, price, expected) => {
  const { toStop, toTarget, profit } = livePriceFigures(price);
  const near = (value: number | null) => (value === null ? null : expect.closeTo(value, 6));
  expect({ toStop, toTarget, profit }).toEqual({
    toStop: near(expected.toStop),
    toTarget: near(expected.toTarget),
    profit: expected.profit,
  });
});

it.each([
  [-2000, 0],
  [5400, 5],
  [90_000, 90],
  [90_001, null],
])("a price received %d ms ago is %s seconds old", (ago, age) => {
  const now = Date.UTC(2026, 0, 5);
  expect(priceAge(new Date(now - ago).toISOString(), now)).toBe(age);
});

it.each([
  [
    { entry: 100, stop: 98, target: 106, isBuy: true },
    { stop: 0, entry: 25, target: 100 },
  ],
  [
    { entry: 100, stop: 102, target: 94, isBuy: false },
    { stop: 0, entry: 25, target: 100 },
  ],
  [
    { entry: 100, stop: 100, target: 100, isBuy: true },
    { stop: 0, entry: 0, target: 0 },
  ],
])("puts the stop at the left for both directions", (range, positions) =>
  expect(rangePositions(range)).toEqual(positions),
);
