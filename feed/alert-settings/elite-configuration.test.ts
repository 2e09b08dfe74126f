/*
 * Checks how typed filters are read, which columns a change leads to, and the form of new secrets.
 */
import { expect, it } from "vitest";
import { eliteColumns, newWebhookSecret, readFilters } from "./elite-configuration";

it.each([
  ["", {}],
  [" \n ", {}],
  ['{"assets": ["EUR/USD"]}', { assets: ["EUR/USD"] }],
])("reads %j as filters", (text, filters) => {
  expect(readFilters(text)).toEqual(filters);
});

// `typeof` gives "object" for arrays and null too, so these two need checks of their own.
it.each(["[]", "null", "7", '"assets"', "true"])("refuses %s, which is valid JSON", (text) => {
  expect(() => readFilters(text)).toThrow("Invalid JSON: custom_filters must be a JSON object");
});

it("says what is wrong with a text that isn't JSON", () => {
  // Only the prefix is fixed, as the rest is the JavaScript engine's own wording.
  expect(() => readFilters("{")).toThrow(/^Invalid JSON: .+/);
});

it.each([
  [{}, {}],
  [{ custom_filters: "" }, { custom_filters: {} }],
  [{ webhook_url: " https://bot.test/signals " }, { webhook_url: "https://bot.test/signals" }],
  [
    { webhook_url: " ", webhook_secret: "" },
    { webhook_url: null, webhook_secret: null },
  ],
])("stores of %j the columns %j and no others", (changes, columns) => {
  expect(eliteColumns(changes)).toEqual(columns);
});

it("makes a new secret of 64 digits each time", () => {
  const secrets = Array.from({ length: 50 }, newWebhookSecret);
  // Bytes below 16 have a single hexadecimal digit and need a leading zero. Among the 1600 bytes
  // of 50 secrets about 100 are of that kind, so missing padding would show.
  expect(secrets.filter((secret) => !/^[0-9a-f]{64}$/.test(secret))).toEqual([]);
  expect(new Set(secrets).size).toBe(50);
});
