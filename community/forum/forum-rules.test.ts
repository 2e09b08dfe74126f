/*
 * Pins exact results of the address and colour rules, so that a changed rule can't pass unnoticed.
 */
import { expect, it } from "vitest";
import { authorColor } from "./author-color";
import { groupSlugFromName } from "./group-slug";

it.each([
  ["  Gold & FX Traders!! ", "gold-fx-traders"],
  ["Ünïcode", "n-code"],
  ["--Hello--World--", "hello-world"],
  ["黄金", "group-7"],
])("makes an address of the name %s", (name, slug) => {
  // The 7 takes the place of the clock, which makes the fallback address predictable.
  expect(groupSlugFromName(name, 7)).toBe(slug);
});

it.each([
  ["abc", "hsl(278, 44%, 51%)"],
  ["00000000-0000-0000-0000-000000000000", "hsl(48, 96%, 60%)"],
  ["", "hsl(48, 96%, 60%)"],
])("gives %s the same colour everywhere", (id, color) => {
  // For "abc" the hash goes 97, 3105, 96354, and 96354 % 10 picks the colour at index 4.
  expect(authorColor(id)).toBe(color);
});
