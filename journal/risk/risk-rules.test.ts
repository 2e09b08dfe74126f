/*
 * Checks the risk calculations on small made-up portfolios: exposure, unrealized results,
 * correlated pairs, drawdown and the overall score. The helper copy builds positions through
 * openPosition, and these pass through exposureByAsset and correlationPairs to riskScore, in the
 * same order as in the app. A change to an early step can therefore show up in the expectations of
 * a later one.
 */
import { expect, it } from "vitest";
import { correlationPairs } from "./correlation-pairs";
import { drawdownSummary } from "./drawdown";
import { exposureByAsset, exposureByProvider, openPosition, sumOfUnrealized } from "./open-positions";
import { riskScore } from "./risk-score";

const signal = {
  asset: "EUR/USD",
  asset_type: "forex",
  direction: "buy",
  entry_price: 100,
  fill_price: null,
  activated_at: "2026-03-01T00:00:00Z",
  stop_loss: 98,
  take_profit_1: null,
  status: "active",
  pnl_percentage: 1,
} as const;

/**
 * The size stays null unless a test sets it, and the asset also serves as the id.
 */
const copy = (asset: string, direction: string = "buy", provider_id = "one", position_size: number | null = null) =>
  openPosition({
    id: asset,
    signal_id: asset,
    provider_id,
    copied_at: "2026-03-01T00:00:00Z",
    position_size,
    entry_price: null,
    providers: null,
    signals: {
      ...signal,
      asset,
      direction: direction as "buy", // some old rows write it in capitals
      entry_price: 1.25,
      stop_loss: 1.225, // 2 % below the entry, which is computed as 1.9999999999999927 %
    },
  });

// A size of null or 0 counts as 1, so EUR/USD holds 2.5 long and 1 short, net 1.5. The risk of 2 %
// is added once per position whatever its size, which makes 4.
it("sums up what is held, by asset and by provider", () => {
  const positions = [
    copy("EUR/USD", "buy", "one", 2.5),
    copy("XAU/USD", "sell", "two"),
    copy("EUR/USD", "SELL", "one", 0),
  ];
  expect(exposureByAsset(positions)).toMatchObject([
    { asset: "EUR/USD", longExposure: 2.5, shortExposure: 1, netExposure: 1.5, positionCount: 2, totalRisk: 4 },
    { asset: "XAU/USD", longExposure: 0, shortExposure: 1, netExposure: -1, positionCount: 1 },
  ]);
  expect(exposureByProvider(positions)).toMatchObject([
    { providerId: "one", totalExposure: 3.5, longCount: 1, shortCount: 1, unrealizedPnL: 2 },
    { providerId: "two", totalExposure: 1, longCount: 0, shortCount: 1 },
  ]);
});

it("takes from the market what running positions stand at", () => {
  // With pnl_percentage null, the result has to come from the price. said overrides fields of the
  // signal, while entry_price belongs to the copy.
  const at = (price: number | undefined, said = {}, entry_price: number | null = null) => {
    const signals = { ...signal, pnl_percentage: null, ...said };
    const copy = { id: "", signal_id: "", provider_id: "", copied_at: "", position_size: 1, entry_price };
    const row = { ...copy, providers: null, signals };
    return openPosition(row, price);
  };
  const positions = [
    at(98, { direction: "sell" }),
    at(99, { fill_price: 110 }),
    at(99, { fill_price: 110 }, 100), // the user's own entry
    at(90, { activated_at: null }), // the signal still waits for its entry
  ];
  // The user's own entry goes before the fill price: 99 against 110 is -10 %, against 100 it is -1
  // %. The short gains 2 % from 100 to 98, and the one still waiting stands at 0.
  expect(positions.map(({ unrealizedPnL }) => unrealizedPnL)).toEqual([2, -10, -1, 0]);
  expect(sumOfUnrealized(positions)).toBe(-9);
  // One position without a price makes the whole sum null, rather than a total that leaves it out.
  expect(sumOfUnrealized([...positions, at(undefined)])).toBeNull();
});

// Pairs come strongest first, and a strong negative value such as -0.92 is high as well.
it.each([
  [["EUR/USD", "USD/CHF"], ["EUR/USD USD/CHF -0.92 high"]],
  [["ETH/USDT", "XRP/USD"], ["ETH/USDT XRP/USD 0.65 low"]],
  [["EURUSD", "USD/JPY"], []],
  [
    ["SOL/USD", "BTC/USD", "ETH/USD"],
    ["BTC/USD ETH/USD 0.88 high", "SOL/USD ETH/USD 0.82 high", "SOL/USD BTC/USD 0.75 medium"],
  ],
])("knows which of %j move together", (assets, pairs) => {
  const found = correlationPairs(exposureByAsset(assets.map((asset) => copy(asset))));
  expect(found.map((pair) => `${pair.asset1} ${pair.asset2} ${pair.correlation} ${pair.riskLevel}`)).toEqual(pairs);
});

/**
 * Puts each result on its own day in the order given. The day has one digit after the 0, so this
 * works for up to nine results.
 */
const closed = (...profits: number[]) =>
  profits.map((pnl_percentage, at) => ({ pnl_percentage, closed_at: `2026-03-0${at + 1}T22:00:00Z` }));
/**
 * Fixed, so that daysInDrawdown doesn't depend on when the tests run.
 */
const now = Date.parse("2026-03-06T12:00:00Z");

// The first row runs through 3, 1, -1, 0, 4. Its deepest fall is from 3 to -1, so max is 4, and
// peak stays 3 although the curve ends higher. A loss at the very start is measured from 0.
it.each([
  [[3, -2, -2, 1, 4], { current: 0, max: 4, trough: -1, peak: 3, daysInDrawdown: 0, recoveryNeeded: 0 }],
  [[3, -2, -2, 1], { current: 3, max: 4, trough: -1, peak: 3, daysInDrawdown: 4 }],
  // Back at the peak, but not above it: the days in drawdown are still counted.
  [[3, -2, 2], { current: 0, max: 2, daysInDrawdown: 4 }],
  [[0.3, -0.1, -0.2, 0.3], { current: 0, max: 0.3 }],
  [[-5], { current: 5, peak: 0, trough: -5 }],
  [[-120], { current: 120, recoveryNeeded: null }],
  [[4, 2], { current: 0, max: 0, peak: 0, trough: 0 }],
  [[], { current: 0, max: 0, equityCurve: [] }],
])("follows the results %j", (profits, summary) => {
  expect(drawdownSummary(closed(...profits), now)).toMatchObject(summary);
});

// One position gets 0 for concentration and 30 + 20 + 2.25 + 2 = 54.25 from the rest, so 54. Four
// assets from three providers give 18.75 + 30 + 20 + 9 + 6 = 83.75, so 84; a drawdown of 12 cuts
// the 30 to 12, which leaves 65.75, so 66.
it.each([
  [[], 0, 75, "good good good danger danger"],
  [[copy("EUR/USD")], 0, 54, "danger good good danger danger"],
  [[copy("A"), copy("B", "buy", "two"), copy("C", "buy", "three"), copy("D")], 0, 84, "good good good good good"],
  [[copy("A"), copy("B", "buy", "two"), copy("C", "buy", "three"), copy("D")], 12, 66, "good warning good good good"],
])("scores a portfolio (%#)", (openPositions, currentDrawdown, overall, statuses) => {
  const exposures = exposureByAsset(openPositions);
  const score = riskScore({ openPositions, exposures, pairs: correlationPairs(exposures), currentDrawdown });
  expect([score.overall, score.factors.map(({ status }) => status).join(" ")]).toEqual([overall, statuses]);
});
