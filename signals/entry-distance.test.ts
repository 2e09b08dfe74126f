/*
 * Checks the label and the direction of the move from the current price to the entry: whole pips
 * for currency pairs, percent for other instruments, and null when a price is missing.
 */
import { expect, it } from "vitest";
import { distanceToEntry } from "./entry-distance";

// The percentage is taken of the current price, not of the entry: 65000 from 64000 is 1000 /
// 64000, or 1.5625%, shown as 1.6%. For EUR/USD, 0.005 makes 50 pips of 0.0001.
it.each([
  ["EUR/USD", 1.1, 1.095, "up", "50 pips"],
  ["USD/JPY", 150, 149.5, "up", "50 pips"],
  ["EUR/USD", 1.1, 1.1002, "down", "2 pips"],
  ["EUR/USD", 1.1, 1.0999, "up", "1 pip"],
  ["BTC/USD", 65000, 64000, "up", "1.6%"],
  ["XAU/USD", 2340, 2352, "down", "0.51%"],
  ["BTC/USDT", 65000, 64000, "up", "1.6%"],
  ["AAPL", 180, 175, "up", "2.9%"],
  ["AAPL", 175, 180, "down", "2.78%"],
])("%s from %d, now %d, has to go %s %s", (asset, entry, current, move, label) =>
  expect(distanceToEntry(asset, entry, current)).toMatchObject({ move, label }),
);

it("tells a market at its entry, and nothing without both prices", () => {
  // 0.00005 is about 0.0045% of the price, under the 0.01% that counts as being at the entry.
  expect(distanceToEntry("EURUSD", 1.1, 1.10005)?.isAtEntry).toBe(true);
  expect([distanceToEntry("EURUSD", null, 1.1), distanceToEntry("EURUSD", 1.1, 0)]).toEqual([null, null]);
});
