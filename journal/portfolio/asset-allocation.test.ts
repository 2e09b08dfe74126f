/*
 * Pins down which symbols fall into which class, and how signals are counted and summed by class.
 */
import { expect, it } from "vitest";
import { allocationOf, classifyAssetClass } from "./asset-allocation";
import { testSignal } from "./test-signal";

it.each([
  ["USD/JPY", "forex"],
  ["BTC/USDT", "crypto"],
  ["XAU/USD", "metals"],
  ["WTI/USD", "commodities"],
  ["AAPL/USD", "other"],
  ["eur/usd", "other"],
  ["EURUSD", "other"],
  ["AAPL.US", "stocks"],
  ["US500", "indices"],
  ["NAS100 META", "stocks"],
])("takes %s for %s", (asset, assetClass) => {
  expect(classifyAssetClass(asset)).toBe(assetClass);
});

it("orders the classes by their signals, equal ones as they first come", () => {
  const signals = [
    testSignal(2, { asset: "US30" }),
    testSignal(null, { asset: "ETH/USD" }),
    testSignal(-0.5),
    testSignal(1.5),
  ];
  // Forex leads with two signals though it comes last in the input, and its sum is -0.5 + 1.5 = 1.
  // Crypto's only signal has no result, so its sum is null, not 0.
  expect(allocationOf(signals)).toEqual([
    { assetClass: "forex", count: 2, pnl: 1 },
    { assetClass: "indices", count: 1, pnl: 2 },
    { assetClass: "crypto", count: 1, pnl: null },
  ]);
});
