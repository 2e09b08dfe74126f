/*
 * Checks the country search by the number of matches and the first of them, including blank text
 * and no match.
 */
import { expect, it } from "vitest";
import { matchingCountries } from "./matching-countries";

it.each([
  ["", 194, "Afghanistan"],
  [" SUDAN", 2, "Sudan"],
  ["sao t", 1, "São Tomé and Príncipe"],
  ["atlantis", 0, undefined],
])("finds for %j %i countries, first %s", (text, count, first) => {
  const found = matchingCountries(text);
  expect([found.length, found[0]]).toEqual([count, first]);
});
