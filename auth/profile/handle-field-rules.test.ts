/*
 * Checks what is left of a typed handle and which note stands under the field.
 */
import { expect, it } from "vitest";
import { handleNote, typedHandle } from "./handle-field-rules";

// Capitals are lowered before other characters are dropped, so "My" keeps its "m", while "ë",
// hyphens and spaces vanish without a substitute.
it.each([
  ["My-New Name", "mynewname"],
  ["_zoë 9", "_zo9"],
])("typing %j leaves %s", (text, handle) => expect(typedHandle(text)).toBe(handle));

it.each([
  ["", "idle", null],
  ["ab", "idle", "Username must be at least 3 characters."],
  ["abc", "idle", null],
  ["abc", "checking", null],
  ["abc", "available", "@abc is available!"],
  ["abc", "taken", "@abc is already taken. Try another."],
] as const)("the field with %j, %s, says %j", (handle, status, note) => expect(handleNote(handle, status)).toBe(note));
