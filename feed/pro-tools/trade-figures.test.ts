/*
 * Checks the arithmetic behind the trading tools: the size and ratio of a single trade, the risk
 * of all running trades together, and the counts of the feed. The cases are small tables of inputs
 * with the figures that they must give, and they include missing stops, empty accounts and unknown
 * prices.
 */
import { describe, expect, it } from "vitest";
import { statusCounts } from "./status-counts";
import { openRisk, ratioVariant, tradeFigures } from "./trade-figures";

describe("the size of a trade", () => {
  // The fill at 1.085 counts, not the planned entry at 1.1. A stop at 1.08 is 0.005 away, so a
  // risk of 100 buys 100 / 0.005 = 20,000 units. The target is 0.01 away, which makes the ratio 2.
  // Without a distance to the stop there is nothing to divide by, and the size is 0.
  it.each([
    ["with a stop", 1.08, 1.095, { positionSize: 20_000, riskAmount: 100, slDistancePct: 0.46, ratio: 2 }],
    ["at its entry", 1.085, 1.095, { positionSize: 0, riskAmount: 100, slDistancePct: 0, ratio: null }],
    ["without a stop", null, 1.095, { positionSize: 0, riskAmount: 100, slDistancePct: 0, ratio: null }],
    ["without a target", 1.08, null, { ratio: null }],
  ])("%s", (_, stop_loss, take_profit_1, figures) => {
    const found = tradeFigures({ entry_price: 1.1, fill_price: 1.085, stop_loss, take_profit_1 }, 10_000, 1, 1);
    // Rounding hides floating-point noise. `value &&` lets null through, which has no `toFixed`.
    const rounded = Object.entries(found).map(([name, value]) => [name, value && Number(value.toFixed(2))]);
    expect(Object.fromEntries(rounded)).toMatchObject(figures);
  });

  it.each([
    [2, "buy"],
    [1, "plain"],
    [0.99, "sell"],
  ])("judges the ratio %d as %s", (ratio, variant) => expect(ratioVariant(ratio)).toBe(variant));
});

const running = { _displayStatus: "triggered", stop_loss: 95 } as const;
const settings = { accountSize: 10_000, riskPerTrade: 1, maxOpenRisk: 5, maxDailyLoss: 3 };

// Three trades at 1% use 3 of the 5% allowed, so 60%. The level follows this usage and not the
// number of trades: seven are only a warning when 10% is allowed. An account or a limit of 0 must
// give calm figures, not a division by zero.
it.each([
  [3, {}, { amount: 300, percent: 3, usage: 60, level: "calm" }],
  [4, {}, { percent: 4, level: "warning" }],
  [5, {}, { usage: 100, level: "danger" }],
  [7, { maxOpenRisk: 10 }, { usage: 70, level: "warning" }],
  [9, { maxOpenRisk: 10 }, { usage: 90, level: "danger" }],
  [9, { accountSize: 0 }, { percent: 0, level: "calm" }],
  [9, { maxOpenRisk: 0 }, { percent: 9, usage: 0, level: "calm" }],
])("puts %i trades with %j on the account", (trades, changed, risk) => {
  // These have a stop but aren't running, so they mustn't raise the count or the amount.
  const others = [
    { _displayStatus: "pending", stop_loss: 95 },
    { _displayStatus: "near_entry", stop_loss: 95 },
  ] as const;
  const signals = [...others, ...Array.from({ length: trades }, () => running)];
  expect(openRisk(signals, { ...settings, ...changed })).toMatchObject({ trades, ...risk });
});

it("counts what goes on in the feed", () => {
  const signal = (
    id: string,
    _displayStatus: "triggered" | "near_entry",
    price: number | null,
    distance: number | null,
  ) => ({
    id,
    _displayStatus,
    _currentPrice: price,
    _distancePct: distance,
    direction: "buy" as const,
    entry_price: 100,
    fill_price: null,
    stop_loss: 95,
  });
  // Entry 100 and stop 95 make the risk 5: a price of 105 has earned it once, 104 only 0.8 of it,
  // and 98 is losing. The trade of unknown price counts as active and nothing else. Of two equal
  // distances the first wins, and an unknown distance loses to any known one.
  const found = statusCounts([
    signal("has earned its risk", "triggered", 105, 5),
    signal("has earned less", "triggered", 104, 4),
    signal("falls", "triggered", 98, 2),
    signal("of unknown price", "triggered", null, null),
    signal("somewhere near", "near_entry", null, null),
    signal("first of the closest", "near_entry", 100.2, 0.2),
    signal("second of the closest", "near_entry", 99.8, 0.2),
  ]);
  expect(found).toMatchObject({ near: 3, active: 4, breakEven: 1, atRisk: 1, closest: { id: "first of the closest" } });
  expect(statusCounts([]).closest).toBeNull();
});
