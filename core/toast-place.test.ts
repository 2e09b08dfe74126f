/*
 * Checks how far up a toast must go in a window 800 pixels high.
 */
import { expect, it } from "vitest";
import { lowestPlace } from "./toast-place";

const at = (top: number, bottom: number) => ({ top, bottom });

// In the third row just 14 pixels lie between 730 and 744, so the place moves up to 690, and 800 -
// 690 = 110.
it.each([
  ["at the edge of an empty page", [], 0],
  ["above the tabs", [at(744, 800)], 56],
  ["above two buttons that leave too little room between them", [at(690, 730), at(744, 800)], 110],
  ["between buttons that leave enough", [at(500, 600), at(744, 800)], 56],
  ["nowhere in a lower half full of buttons", [at(300, 390), at(400, 590), at(600, 800)], undefined],
])("puts a toast %s", (_, taken, place) => {
  expect(lowestPlace(taken, 800)).toBe(place);
});
