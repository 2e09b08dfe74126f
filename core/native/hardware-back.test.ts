/*
 * Checks when the back button closes the app: on a top page whatever the history, elsewhere only
 * with a single entry left.
 */
import { expect, it } from "vitest";
import { leavesApp } from "./hardware-back";

it.each([
  ["/", 5, true],
  ["/en/dashboard", 5, true],
  ["/dashboard/", 5, true],
  ["/en/dashboard/index.html", 5, true],
  ["/dashboard/stats", 5, false],
  ["/english", 5, false],
  ["/signals/1", 1, true],
])("back on %s with %i history entries closes the app: %s", (path, entries, leaves) => {
  expect(leavesApp(path, entries)).toBe(leaves);
});
