/*
 * Pins down how prices are written, how a signal is put into one line of text, and which address a
 * shared link gets.
 */
import { afterEach, expect, it, vi } from "vitest";
import { siteOrigin } from "~/core/settings";
import { formatSignalPrice } from "../format-signal-price";
import { signalCopyText, signalLink } from "./signal-text";

// Takes back the faked location and window, which would otherwise leak into later tests.
afterEach(() => vi.unstubAllGlobals());

// The number of decimals follows the size of the price: 1.085 gets five and 123.4 gets two, yet
// 154.325 keeps its third. Zero counts as no price, like null.
it.each([
  [1.085, "1.08500"],
  [23.5, "23.5000"],
  [123.4, "123.40"],
  [154.325, "154.325"],
  [0.00002345, "0.000023450"],
  [0, "—"],
  [null, "—"],
  [Number.NaN, "—"],
])("writes the price %d as %s", (price, text) => expect(formatSignalPrice(price)).toBe(text));

const row = {
  asset: "EUR/USD",
  direction: "buy" as const,
  entry_price: 1.085,
  fill_price: null,
  stop_loss: 1.08,
  take_profit_1: 1.095,
  take_profit_2: null,
  take_profit_3: null,
};

// With a fill price of 1.0861, that one is written instead of the entry price of 1.085.
it.each([
  [row, "BUY EUR/USD @ 1.08500 SL: 1.08000 TP: 1.09500 — via Vornacle"],
  [{ ...row, fill_price: 1.0861 }, "BUY EUR/USD @ 1.08610 SL: 1.08000 TP: 1.09500 — via Vornacle"],
  [{ ...row, direction: "sell" as const, stop_loss: null }, "SELL EUR/USD @ 1.08500 TP: 1.09500 — via Vornacle"],
  [{ ...row, stop_loss: null, take_profit_1: null }, "BUY EUR/USD @ 1.08500 — via Vornacle"],
])("copies a signal in one line", (signal, text) => expect(signalCopyText(signal)).toBe(text));

it.each([
  [false, "http://localhost:4400"],
  [true, siteOrigin],
])("shares a link that others can open (in the phone app: %s)", (isApp, origin) => {
  // Inside the app the page's own origin means nothing to other people, so the link must start
  // with siteOrigin there.
  vi.stubGlobal("location", { origin: "http://localhost:4400" });
  vi.stubGlobal("window", { Capacitor: { isNativePlatform: () => isApp } });
  expect(signalLink("one")).toBe(`${origin}/signals/one`);
});
