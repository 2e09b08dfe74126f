/*
 * Checks by example how a change is worded and coloured, and how a row of values becomes the path
 * and gradient id of a sparkline.
 */
import { expect, it } from "vitest";
import { deltaLook, type KpiDelta } from "./kpi-delta";
import { sparklineGradientId, sparklinePaths } from "./sparkline-paths";

// A false goodWhenUp swaps the colours, so a fall of 2 is "buy". A given direction overrides the
// sign for mood and words but not for the text: 5 with "flat" still reads "+5".
it.each<[KpiDelta, text: string, mood: string, words: string]>([
  [{ value: -3, unit: "pp", label: "7-day change" }, "-3pp", "sell", "Down 3pp 7-day change"],
  [{ value: 4 }, "+4", "buy", "Up 4"],
  [{ value: 0, unit: "%" }, "0%", "muted", "No change 0%"],
  [{ value: 2, goodWhenUp: false }, "+2", "sell", "Up 2"],
  [{ value: -2, goodWhenUp: false }, "-2", "buy", "Down 2"],
  [{ value: 5, direction: "flat" }, "+5", "muted", "No change 5"],
])("shows a change of %j as %s", (delta, text, mood, words) => {
  expect(deltaLook(delta)).toMatchObject({ text, mood, words });
});

// In SVG, y grows downwards, so the highest value lies at 0 and the lowest at 18. From -2 to 2 the
// span is 4, which puts 0 halfway, at 9.
it.each([
  [[0, 1], "M 0.00,18.00 L 56.00,0.00"],
  [[0, 0, 0], "M 0.00,18.00 L 28.00,18.00 L 56.00,18.00"],
  [[3], "M 0.00,0.00"],
  // below zero the line ends above the bottom
  [[-2, 2, 0], "M 0.00,18.00 L 28.00,0.00 L 56.00,9.00"],
])("draws %j", (data, line) => {
  expect(sparklinePaths(data, 56, 18)).toEqual({ line, area: `${line} L 56,18 L 0,18 Z` });
});

it("names the gradient of a sparkline by its values and size", () => {
  expect(sparklineGradientId([0, 1], 56, 18)).toBe("sparkline-grad-0-1-56x18");
});
