/*
 * Checks what is read from the spelling of a symbol, first by single cases and then over the whole
 * catalog, so that an offered instrument the rules don't grasp fails here.
 */
import { expect, it } from "vitest";
import { pipSize, quoteCurrency } from "./instrument";
import { instrumentCatalog } from "./publish/instrument-catalog";

// The separator matters: JPY/USD has 0.01 but JPYUSD 0.0001, as a coarse currency counts only
// where no letter, digit or underscore follows it.
it.each([
  ["EUR/USD", 0.0001, "USD"],
  ["eur - gbp", 0.0001, "GBP"],
  ["EURUSD", 0.0001, "USD"],
  ["USD/JPY", 0.01, "JPY"],
  ["JPY/USD", 0.01, "USD"],
  ["EUR-TWD", 0.01, "TWD"],
  ["JPYUSD", 0.0001, "USD"],
  ["EURJPY_X", 0.0001, "JPY"],
  ["BTC/USD", null, "USD"],
  ["BTCUSDT", null, "USD"],
  ["ETH/BTC", null, "BTC"],
  ["XAU/USD", null, "USD"],
  ["XAUUSD", null, "USD"],
  ["AAPL", null, "USD"],
  ["US30", null, "USD"],
  ["DE40", null, "EUR"],
  ["UK100", null, "GBP"],
  ["JP225", null, "JPY"],
  ["SAP.DE", null, null],
  ["PSI20", null, null],
])("%s has a pip of %s and is priced in %s", (asset, pip, currency) =>
  expect([pipSize(asset), quoteCurrency(asset)]).toEqual([pip, currency]),
);

it("knows every instrument that is offered", () => {
  const { forex, indices, ...others } = instrumentCatalog;
  expect(forex.filter((asset) => !pipSize(asset))).toEqual([]);
  const rest = Object.values(others).flat();
  // A pip here would mean that an index, coin or metal was taken for a pair of currencies.
  expect([...indices, ...rest].filter(pipSize)).toEqual([]);
  // An unknown currency becomes an empty text, which fails the pattern and is therefore listed.
  expect(rest.filter((asset) => !/USD|^(BTC|ETH)$/.test(quoteCurrency(asset) ?? ""))).toEqual([]);
  // These have no known currency: they are yields, or indices whose currency depends on the broker.
  expect(indices.filter((asset) => !quoteCurrency(asset)).join(" ")).toBe(
    "CN50 CHINA50 IN50 US10Y US30Y US02Y US05Y DE10Y GB10Y JP10Y",
  );
});
