/*
 * Checks how stored payment rules become form texts, and how typed numbers are stored.
 */
import { expect, it } from "vitest";
import { type Rule, rulesFrom, ruleTabs, storedText } from "./payment-rules";

/**
 * Finds the real rule in the tabs; with a misspelt key, `storedText` would throw on undefined.
 */
const ruleOf = (key: string) =>
  ruleTabs.flatMap(({ blocks }) => blocks.flat()).find((rule) => rule.key === key) as Rule;

// A switch is on only for "true". "toString" is inherited by every object, so it shows that just a
// control's own choices count.
it.each([
  ["auto_capture", undefined, "true"],
  ["auto_capture", "false", "false"],
  ["auto_capture", "yes", "false"],
  ["high_value_threshold", "250", "250"],
  ["high_value_threshold", "much", "500"],
  ["risk_threshold", "high", "high"],
  ["risk_threshold", "toString", "medium"],
])("shows %s, stored as %s, as %s", (setting_key, setting_value, shown) => {
  const rows = setting_value === undefined ? [] : [{ setting_key, setting_value }];
  expect(rulesFrom(rows)[setting_key]).toBe(shown);
});

// A decimal comma is understood, and neither grouping nor an exponent gets into the stored text.
it.each([
  ["", "0"],
  ["-2,5", "-2.5"],
  ["1000000", "1000000"],
  ["0.0000001", "0.0000001"],
])("stores the number %j as %s", (typed, stored) =>
  expect(storedText(ruleOf("high_value_threshold"), typed)).toBe(stored),
);
