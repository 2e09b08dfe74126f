/*
 * Checks R-multiples for both directions, and that a missing, zero or useless level gives null.
 */
import { expect, it } from "vitest";
import { computeRMultiple } from "./r-multiple";

it.each([
  ["long", 100, 95, 90, -2],
  ["long", 100, 105, 110, 2], // a stop moved into profit still measures the risk
  ["short", 1.1, 1.105, 1.09, 2],
  ["short", 1.2, 1.21, 1.23, -3],
  ["long", 100, 95, 100, 0],
  ["long", 100, 100, 110, null],
  ["long", 100, null, 110, null],
  ["long", 100, 0, 110, null],
  ["long", 100, 95, null, null],
  ["long", 100, 95, 0, null],
])(
  "%s from %s with the stop at %s and the exit at %s: %s",
  (direction, entry_price, stop_loss, exit_price, multiple) => {
    // Differences such as 1.105 - 1.1 aren't exact in binary, so a bare result could miss 2 by a
    // trace and fail `toBe`.
    const found = computeRMultiple({ direction, entry_price, stop_loss, exit_price });
    expect(found === null ? null : Number(found.toFixed(9))).toBe(multiple);
  },
);
