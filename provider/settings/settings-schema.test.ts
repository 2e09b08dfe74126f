/*
 * Checks both directions of the settings: how a stored row becomes form values, and what the
 * schema saves or refuses of typed ones.
 */
import { expect, it } from "vitest";
import { type ProviderRow, settingsSchema, storedSettings } from "./settings-schema";

/**
 * A complete valid base, so each case below names only what differs. The missing price, currency
 * and switch become 0, "USD" and true.
 */
const stored = storedSettings({ name: "Northline", free_signals_enabled: null } as ProviderRow);

it("knows its own words however an older row writes them", () => {
  // "forex" becomes "Forex", which makes the third word a duplicate that is dropped. "Tulips"
  // matches no choice and is kept.
  const row = { name: "North", specializations: ["forex", "Commodities", "Forex", "Tulips"] } as ProviderRow;
  expect(storedSettings(row).specializations).toEqual(["Forex", "Commodities", "Tulips"]);
});

it.each([
  [{}, { subscription_price: 0, subscription_currency: "USD", free_signals_enabled: true }],
  [{ name: " North " }, { name: "North" }],
  [{ subscription_price: 29.5 }, { subscription_price: 29.5 }],
  [{ subscription_price: null }, { subscription_price: 0 }],
])("saves %o as %o", (typed, saved) => expect(settingsSchema.parse({ ...stored, ...typed })).toMatchObject(saved));

// Two spaces are trimmed to nothing, so they count as a missing name.
it.each([
  [{ name: "  " }, "Enter a display name"],
  [{ subscription_price: -0.01 }, "A price can't be below zero"],
])("refuses %o", (typed, fault) =>
  expect(settingsSchema.safeParse({ ...stored, ...typed }).error?.issues[0]?.message).toBe(fault),
);
