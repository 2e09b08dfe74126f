/*
 * Checks how prices are written, rounded for storage and measured for decimals, from index points
 * down to tiny fractions. The cases lie on both sides of 0.01, where five decimals give way to
 * five significant digits.
 */
import { expect, it } from "vitest";
import { decimalsOf, groupedPrice, priceText, roundPrice, shortPrice } from "./prices";

// Zero counts as a missing price and gives a dash, like null. With fixed decimals a cheap price
// shows five significant digits: 0.00002 has exponent -5, so it gets 4 + 5 = 9 decimals and reads
// 0.000020000.
it.each([
  [65000, "65000", "65000.00", "65,000"],
  [2362.99, "2362.99", "2362.99", "2,362.99"],
  [154.3251, "154.3251", "154.3251", "154.3251"],
  [1.1, "1.1", "1.10", "1.1"],
  [1.10591234, "1.10591", "1.10591", "1.10591"],
  [0.01, "0.01", "0.01", "0.01"],
  [0.00002, "0.00002", "0.000020000", "0.00002"],
  [0.000000123456, "0.00000012346", "0.00000012346", "0.00000012346"],
  [0, "—", "—", "—"],
  [null, "—", "—", "—"],
])("writes %d as %s, with two decimals as %s, and grouped as %s", (price, short, fixed, local) =>
  expect([priceText(price), priceText(price, 2), groupedPrice(price)]).toEqual([short, fixed, local]),
);

it("writes a price also beside a much cheaper one", () => {
  // 0.02 is not cheap, so the eight decimals asked for decide, not its own two.
  expect([priceText(0.02, 8), groupedPrice(65000, 8)]).toEqual(["0.02000000", "65,000.00000000"]);
});

it("keeps every digit of what is copied or filed", () => {
  // `shortPrice` doesn't round, unlike `priceText`, which would cut the first price to 1.10591.
  expect([shortPrice(1.10591234), shortPrice(0.0000001234)]).toEqual(["1.10591234", "0.0000001234"]);
});

it.each([
  [(1.095 + 1.11) / 2, 1.1025],
  [(1.23456 + 1.23457) / 2, 1.23456],
  [(0.000021 + 0.0000225) / 2, 0.00002175],
  [0.000000123456, 0.00000012346],
])("stores %d as %d", (computed, stored) => expect(roundPrice(computed)).toBe(stored));

it("counts the digits after the point of the finest price", () => {
  // The finest price decides: 1.1 has one decimal and 1.095 three, so the pair gives 3.
  expect([decimalsOf(65000), decimalsOf(1.1, 1.095), decimalsOf(0.00002, 0.000015)]).toEqual([0, 3, 6]);
});
