/*
 * Checks the ticks for positive, negative, mixed, tiny and zero values.
 */
import { expect, it } from "vitest";
import { axisTicks } from "./axis-ticks";

it.each([
  [
    [3, 26.82],
    [0, 10, 20, 30],
  ],
  [
    [5, -15],
    [-15, -10, -5, 0, 5],
  ],
  [[-147], [-150, -100, -50, 0]],
  [[0.2], [0, 0.25, 0.5, 0.75, 1]],
  [[-0.2], [-1, -0.75, -0.5, -0.25, 0]],
  [
    [0, 2],
    [0, 1, 2],
  ],
  [[0], [0, 1]],
])("marks %j at %j", (values, ticks) => {
  // Adding 0 turns -0 into 0, which `toEqual` would tell apart.
  expect(axisTicks(values).map((tick) => tick + 0)).toEqual(ticks);
});
