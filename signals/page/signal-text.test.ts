import { afterEach, expect, it, vi } from "vitest";
import { siteOrigin } from "~/core/settings";
import { signalCopyText, signalLink } from "./signal-text";

afterEach(() => vi.unstubAllGlobals());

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

it.each([
  [row, "BUY EUR/USD @ 1.085 SL: 1.080 TP: 1.095 — via Vornacle"],
  [{ ...row, fill_price: 1.0861 }, "BUY EUR/USD @ 1.0861 SL: 1.0800 TP: 1.0950 — via Vornacle"],
  [{ ...row, direction: "sell" as const, stop_loss: null }, "SELL EUR/USD @ 1.085 TP: 1.095 — via Vornacle"],
  [{ ...row, stop_loss: null, take_profit_1: null }, "BUY EUR/USD @ 1.085 — via Vornacle"],
])("copies a signal in one line", (signal, text) => expect(signalCopyText(signal)).toBe(text));

it.each([
  [false, "http://localhost:4400"],
  [true, siteOrigin],
])("shares a link that others can open (in the phone app: %s)", (isApp, origin) => {
  vi.stubGlobal("location", { origin: "http://localhost:4400" });
  vi.stubGlobal("window", { Capacitor: { isNativePlatform: () => isApp } });
  expect(signalLink("one")).toBe(`${origin}/signals/one`);
});
