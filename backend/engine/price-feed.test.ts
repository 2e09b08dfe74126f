import { expect, it } from "vitest";
import { nextPrice } from "./price-feed";

const inTwoMinutes = 12;

it.each([
  [1.0852, 1.08515],
  [1.0852, 1.0906],
  [67250, 67000],
  [0.00001182, 0.00001177],
])("brings a price of %d to a near entry of %d within two minutes, and exactly there", (price, entry) => {
  const path = [price];
  for (let round = 0; round < inTwoMinutes; round++) {
    path.push(nextPrice({ price: path.at(-1) ?? price, start: 1, awaited: [2 * price, entry] }, Math.random));
  }
  expect(path.at(-1)).toBe(entry);
  const steps = path.slice(1).map((next, at) => Math.abs(next / (path[at] ?? next) - 1));
  expect(Math.max(...steps)).toBeLessThan(0.001);
});

it("steps a little in either direction otherwise, also when an entry is awaited far away", () => {
  const [down, up] = [0, 1].map((drawn) => nextPrice({ price: 1.0852, start: 1, awaited: [1.0914] }, () => drawn));
  expect([down, up]).toEqual([1.08498, 1.08542]);
  expect(nextPrice({ price: null, start: 1.2, awaited: [] }, Math.random)).toBe(1.2);
});
