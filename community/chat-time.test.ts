/*
 * Pins the edges of `chatTime`: a message exactly one day or seven days old already takes the next
 * form.
 */
import { expect, it } from "vitest";
import { chatTime } from "./chat-time";

const now = new Date("2026-02-12T12:00:00");

it.each([
  ["2026-02-11T13:00:00", "13:00"],
  ["2026-02-11T12:00:00", "Wed"],
  ["2026-02-05T12:00:01", "Thu"],
  ["2026-02-05T12:00:00", "7 days"],
  ["2025-11-11T12:00:00", "3 months"],
])("shows the time of a message from %s as %s", (time, shown) => {
  expect(chatTime(time, now)).toBe(shown);
});
