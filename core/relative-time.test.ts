/*
 * Checks that ages are rounded down to their largest unit, so 800 days give 26 months of 30 days,
 * and future times "just now".
 */
import { expect, it } from "vitest";
import { formatRelativeTime } from "./relative-time";

const hour = 60;

it.each([
  [-5, "just now"],
  [0.9, "just now"],
  [1.5, "1m ago"],
  [hour, "1h ago"],
  [36 * hour, "1d ago"],
  [65 * 24 * hour, "2mo ago"],
  [800 * 24 * hour, "26mo ago"],
])("%d minutes are %s", (minutes, text) => {
  const now = Date.parse("2025-06-01T12:00:00Z");
  expect(formatRelativeTime(new Date(now - minutes * 60_000), now)).toBe(text);
});
