import { expect, it } from "vitest";
import { nextPrice } from "./price-feed";

const inTwoMinutes = 12;

it.each([
  [1.0852, 1.08515],
  [1.0852, 1.12],
  [67250, 64000],
  [0.00001182, 0.0000119],
])("brings a price of %d to an awaited entry of %d within two minutes, and exactly there", (price, awaited) => {
  const path = [price];
  for (let round = 0; round < inTwoMinutes; round++) {
    path.push(nextPrice({ price: path.at(-1) ?? price, start: 1, awaited }, Math.random));
  }
  expect(path.at(-1)).toBe(awaited);
});

it("steps less than a thousandth in either direction otherwise", () => {
  const [down, up] = [0, 1].map((drawn) => nextPrice({ price: 1.0852, start: 1, awaited: null }, () => drawn));
  expect([down, up]).toEqual([1.08433, 1.08607]);
  expect(nextPrice({ price: null, start: 1.2, awaited: null }, Math.random)).toBe(1.2);
});
