/*
 * Follows a trade from its entry and stop to the text its owner reads. The first table runs
 * tradeFigures with a dollar price from the fixed list and hands its size to sizeOrReason, the
 * second feeds sizeOrReason directly, and the last test covers currencies without a usable price.
 */
import { expect, it } from "vitest";
import { quoteCurrency } from "~/signals/instrument";
import { dollarPrice } from "./quote-price";
import { tradeFigures } from "./trade-figures";
import { sizeOrReason } from "./trade-size";

const now = Date.parse("2027-01-03T12:00:00Z");
const price = (current_price: number, captured_at = "2027-01-01T22:00:00Z") => ({
  asset: "",
  current_price,
  captured_at,
});
/**
 * USD/JPY is quoted the other way round: $100 over a stop distance of 0.5 gives 200, and times
 * 154.52 that is 30,904 units.
 */
const prices = {
  "EUR/USD": price(1.1062),
  "GBP/USD": price(1.2893),
  "USD/JPY": price(154.52),
  "AUD/USD": price(0.6547, "2026-11-30T22:00:00Z"),
};

it.each([
  ["EUR/USD", 1.085, 1.08, 20_000, "20.0K"],
  ["EUR/GBP", 0.858, 0.853, 15_512.3, "15.5K"],
  ["USD/JPY", 154.5, 154, 30_904, "30.9K"],
  ["XAU/USD", 2352.4, 2340.4, 8.3333, "8.3"],
  ["BTC/USD", 67_250, 66_000, 0.08, "0.08"],
  ["DE40", 18_290, 18_200, 1.0044, "1"],
])("risks $100 on %s from %d to %d", (asset, entry_price, stop_loss, units, text) => {
  const signal = { asset, entry_price, fill_price: null, stop_loss, take_profit_1: null };
  const { positionSize } = tradeFigures(signal, 10_000, 1, dollarPrice(quoteCurrency(asset) ?? "", prices, now));
  // Sizes in the thousands may differ by half a unit, small ones by 0.0005.
  expect(positionSize).toBeCloseTo(units, units > 1000 ? 0 : 3);
  expect(sizeOrReason(asset, positionSize)).toEqual({ size: text });
});

// The pair just below 1000 shows that a floating-point remainder doesn't cost the trade its size,
// while a real shortfall does.
it.each([
  ["EUR/USD", 999.6, { reason: "Too small to trade" }],
  ["EUR/USD", 999.99999999999, { size: "1.0K" }],
  ["PEPE/USD", 19_999, { size: "19.9K" }],
  ["AAPL", 999.6, { size: "999" }],
  ["AAPL", 0.29, { size: "0.29" }],
  ["BTC/USD", 0.05499, { size: "0.054" }],
  ["BTC/USD", 0.00009, { reason: "Too small to trade" }],
  ["EUR/AUD", null, { reason: "No size: the price of AUD isn't known" }],
  ["PSI20", null, { reason: "No size: the currency of PSI20 isn't known" }],
])("of %s, %d units read %j", (asset, size, shown) => expect(sizeOrReason(asset, size)).toEqual(shown));

it("takes no currency for its last price of a month ago", () => {
  expect([dollarPrice("AUD", prices, now), dollarPrice("SEK", prices, now)]).toEqual([null, null]);
});
