/*
 * Checks that rows are matched by id, not by place.
 */
import { expect, it } from "vitest";
import { sameRows } from "./same-rows";

it("keeps the messages that haven't changed when the oldest drops out", () => {
  const read = (...texts: string[]) => texts.map((content) => ({ id: content[0], content }));
  const before = read("a", "b", "c");
  const now = sameRows(before, read("b", "c, edited", "d")) as typeof before;
  // "b" is still the object from index 1. The edited "c" and the new "d" are other objects, hence
  // -1.
  expect(now.map((row) => before.indexOf(row))).toEqual([1, -1, -1]);
  expect(now).toEqual(read("b", "c, edited", "d"));
});
