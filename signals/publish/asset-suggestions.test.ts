/*
 * Pins the size of the instrument catalogue and the outcome of searches in it, so that a lost,
 * doubled or reordered symbol shows up.
 */
import { expect, it } from "vitest";
import { assetSuggestions, offeredInstruments } from "./asset-suggestions";
import { instrumentCatalog } from "./instrument-catalog";

// A class is free of duplicates when its length equals the size of its set.
it("lists every instrument of a class once", () => {
  const counts = Object.values(instrumentCatalog).map((symbols) => [symbols.length, new Set(symbols).size]);
  expect(counts).toEqual([
    [121, 121],
    [157, 157],
    [261, 261],
    [65, 65],
    [98, 98],
  ]);
  // Six fewer than the 65 in the catalogue: the excluded symbols.
  expect(offeredInstruments("commodities")).toHaveLength(59);
});

// Blank text counts as no text, and 20 is the cap.
it.each([
  ["forex", "", 20, ["EUR/USD", "GBP/USD", "USD/JPY"]],
  ["forex", "  ", 20, ["EUR/USD", "GBP/USD", "USD/JPY"]],
  ["forex", "usd", 20, ["EUR/USD", "GBP/USD", "USD/JPY"]],
  ["crypto", "eth/b", 1, ["ETH/BTC"]],
  ["commodities", "", 20, ["XPT/USD", "XPD/USD", "PLATINUM"]],
  ["commodities", "XAU", 0, []],
] as const)("in %s, %j finds %d instruments", (assetClass, typed, count, first) => {
  const found = assetSuggestions(assetClass, typed);
  expect(found).toHaveLength(count);
  expect(found.slice(0, 3)).toEqual(first);
});
