/*
 * Covers both ways to a name: "signal_new" is in the table, the other two are made from their own
 * words.
 */
import { expect, it } from "vitest";
import { alertName } from "./alert-name";

it.each([
  ["signal_new", "New signal"],
  ["signal_expired", "Signal expired"],
  ["price_alert", "Price alert"],
])("calls %s a %s", (type, name) => expect(alertName(type)).toBe(name));
