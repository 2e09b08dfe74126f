/*
 * Checks that versions compare part by part as numbers: 10 beats 9, missing parts count 0, and so
 * does "V2", as only a small "v" is removed.
 */
import { expect, it } from "vitest";
import { compareVersions } from "./compare-versions";

it.each([
  ["1.2.10", "1.2.9", true],
  ["1.2.9", "1.2.10", false],
  ["v1.3", "1.3.0", false],
  ["1.3.0.1", "1.3", true],
  ["1.3", "1.3.0.1", false],
  ["2.0-beta", "2.0", false],
  ["2.3rc", "2.2", true],
  ["V2.0", "1.9", false],
  ["2.0", "1.99", true],
])("%s is newer than %s: %s", (candidate, installed, newer) => {
  expect(compareVersions(candidate, installed)).toBe(newer);
});
