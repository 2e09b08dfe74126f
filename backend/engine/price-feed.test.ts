/*
 * Checks nextPrice without a database: first its straight way to a near entry, then its random
 * step when no entry may draw it.
 */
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
    // Twice the price is too far off to be a goal, so the search must pass over it to the second
    // entry.
    path.push(nextPrice({ price: path.at(-1) ?? price, start: 1, awaited: [2 * price, entry], held: [] }, Math.random));
  }
  expect(path.at(-1)).toBe(entry);
  const steps = path.slice(1).map((next, at) => Math.abs(next / (path[at] ?? next) - 1));
  expect(Math.max(...steps)).toBeLessThan(0.001);
});

it.each<[string, awaited: number, held: ("buy" | "sell")[]]>([
  ["is awaited far away", 1.0914, []],
  ["lies where a running buy gains", 1.087, ["buy"]],
  ["lies where a running sell gains", 1.083, ["buy", "sell"]],
])("steps a little in either direction otherwise, also when an entry %s", (_, entry, held) => {
  const instrument = { price: 1.0852, start: 1, awaited: [entry], held };
  // Draws of 0 and 1 are the ends of the random step: 1.0852 times 0.9998 and 1.0002, rounded to
  // six digits.
  expect([0, 1].map((drawn) => nextPrice(instrument, () => drawn))).toEqual([1.08498, 1.08542]);
  expect(nextPrice({ ...instrument, price: null, start: 1.2 }, Math.random)).toBe(1.2);
});
