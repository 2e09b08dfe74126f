/*
 * Checks the result of a closed trade, including the break-even band: 1.1021 after 1.1016 is about
 * 0.045 %, below the limit of 0.05 %.
 */
import { expect, it } from "vitest";
import { resultAt } from "./profit";

it.each([
  ["buy", 1.1071, "win"],
  ["buy", 1.1021, "break_even"],
  ["buy", 1.101, "loss"],
  ["sell", 1.101, "win"],
] as const)("a %s filled at 1.1016 and closed at %s is a %s", (direction, price, result) => {
  expect(resultAt(direction, 1.1016, price)).toBe(result);
});
