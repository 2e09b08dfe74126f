import { expect, it } from "vitest";
import { decimalsOf, lonePrice, pricesLike, roundPrice, shortPrice } from "./prices";

it.each([
  [65000, "65000", "65,000.00"],
  [1.08425, "1.08425", "1.08425"],
  [0.01, "0.01", "0.01"],
  [0.0099999, "0.0099999", "0.0099999"],
  [0.00002345, "0.00002345", "0.00002345"],
  [0.0000001234, "0.0000001234", "0.0000001234"],
])("writes %d in full", (price, short, local) => expect([shortPrice(price), lonePrice(price)]).toEqual([short, local]));

it.each([
  [(1.095 + 1.11) / 2, 1.1025],
  [(1.23456 + 1.23457) / 2, 1.23456],
  [(0.000021 + 0.0000225) / 2, 0.00002175],
  [0.000000123456, 0.00000012346],
])("stores %d as %d", (computed, stored) => expect(roundPrice(computed)).toBe(stored));

it("counts the digits after the point of the finest price", () => {
  expect([decimalsOf(65000), decimalsOf(1.1, 1.095), decimalsOf(0.00002, 0.000015)]).toEqual([0, 3, 6]);
});

it.each([
  [[1.1, 1.095, 1.11], 1.1, "1.100"],
  [[2362.99, 2348.1, null], 2352.514, "2,352.51"],
  [[65000, 64000], 65886, "65,886.00"],
  [[0.00002, 0.000015], 0.0000181234, "0.0000181"],
  [[1.1, 1.095], 0.0041, "0.00410"],
  [[0, null], 1.289731, "1.28973"],
  [[], 19186, "19,186.00"],
  [[null], null, "—"],
])("beside the levels %j writes %d as %s", (levels, price, text) => expect(pricesLike(...levels)(price)).toBe(text));
