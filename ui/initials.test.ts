/*
 * Checks letters and hue on the same names: letters come out as capitals, yet N gives hue 60 and n
 * 20.
 */
import { expect, it } from "vitest";
import { initialHue, initials } from "./initials";

it.each([
  ["Nadia van Rehn", "NV", 60],
  ["nadia.rehn", "N", 20],
  ["élodie  brandt", "ÉB", 170],
  ["Gold & Silver", "GS", 350],
  ["", "", 0],
])("%j stands as %s on the hue %i", (name, letters, hue) => {
  expect(initials(name)).toBe(letters);
  expect(initialHue(name)).toBe(hue);
});
