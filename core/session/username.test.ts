/*
 * Checks which texts pass as a handle by their form, and which failed saves count as a lost
 * handle.
 */
import { expect, it } from "vitest";
import { isUsernameConflict, usernameFormat } from "./username";

// Trimming and lower case come first, so "Trader " passes. The limit of 20 is one first character
// plus 19 more.
it.each([
  ["", "idle"],
  ["   ", "idle"],
  ["ab", "invalid"],
  ["_abc", "invalid"],
  ["my-name", "invalid"],
  ["zoë", "invalid"],
  ["a".repeat(21), "invalid"],
  ["a".repeat(20), null],
  ["9_lives", null],
  ["Trader ", null],
])("the text %j is %s", (text, expected) => expect(usernameFormat(text)).toBe(expected));

it.each([
  [{ code: "23505", message: "" }, true],
  [{ message: "violates UNIQUE constraint" }, true],
  [{ code: "42501", message: "A username can be changed once every 30 days" }, false],
])("a save refused with %j lost the handle: %s", (error, expected) => expect(isUsernameConflict(error)).toBe(expected));
