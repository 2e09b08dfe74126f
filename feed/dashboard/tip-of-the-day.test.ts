/*
 * Checks which tip a January date gets, also where the list starts over.
 */
import { expect, it } from "vitest";
import { tipOfTheDay } from "./tip-of-the-day";

it.each([
  [1, /^Don't chase signals/],
  [6, /^Signals are suggestions/],
  [7, /^Always check the risk-to-reward/],
  [8, /^Don't chase signals/],
])("gives on %i January its tip", (day, tip) => {
  expect(tipOfTheDay(new Date(2027, 0, day, 12))).toMatch(tip);
});
