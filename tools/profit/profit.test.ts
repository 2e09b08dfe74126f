/*
 * Checks the profit calculation together with its formatting, from a pair's label to the text a
 * reader sees. The table covers both directions, several currencies and small amounts; a second
 * test covers the percentage and the rejected inputs.
 */
import { expect, it } from "vitest";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import type { Direction } from "~/tools/forex/direction-buttons";
import { type Instrument, instruments } from "~/tools/forex/instruments";
import { pipsText, profitOf, profitText } from "./profit";

/**
 * The cast hides a label that isn't found; profitOf would then throw when it takes the instrument
 * apart.
 */
const instrument = (label: string) => instruments.find((one) => one.label === label) as Instrument;

it.each<[Direction, number, string, number, number, AccountCurrency, string, string]>([
  // The distance is computed as a little more than 50 pips, which adds the decimal.
  ["buy", 1, "EUR/USD", 1.085, 1.09, "USD", "+$500.00", "+50.0"],
  ["sell", 1, "EUR/USD", 1.085, 1.09, "USD", "-$500.00", "-50.0"],
  ["buy", 1, "USD/JPY", 154.5, 155, "USD", "+$323.62", "+50"],
  ["buy", 1, "XAU/USD", 2350, 2360, "USD", "+$1000.00", "+1000"],
  ["sell", 1, "EUR/USD", 1.1, 1.1, "USD", "+$0.0000", "+0"],
  ["buy", 0.01, "EUR/USD", 1.085, 1.0851, "USD", "+$0.1000", "+1.0"],
  ["buy", 1, "EUR/USD", 1.085, 1.09, "JPY", "+¥77250.00", "+50.0"],
])(
  "tells what %s %d lots of %s from %d to %d brings in %s",
  (direction, lots, label, entry, exit, account, money, pips) => {
    // A balance of 0 must leave pnlPercent out altogether. For USD/JPY, 0.5 × 100,000 is 50,000
    // yen, and at 154.5 yen to the dollar $323.62.
    const profit = profitOf({ instrument: instrument(label), direction, lots, entry, exit, account, balance: 0 });
    expect(profit && [profitText(profit.pnlInAcct, account), pipsText(profit.pipMovement)]).toEqual([money, pips]);
    expect(profit).not.toHaveProperty("pnlPercent");
  },
);

it("relates the result to a balance, and has none without all three numbers", () => {
  const position = { instrument: instrument("EUR/USD"), direction: "sell", account: "USD", balance: 10_000 } as const;
  // The sell loses $500, which is 5% of 10,000.
  expect(profitOf({ ...position, lots: 1, entry: 1.085, exit: 1.09 })?.pnlPercent).toBeCloseTo(-5, 9);
  for (const [lots, entry, exit] of [
    [0, 1, 1],
    [1, 0, 1],
    [1, 1, -1],
  ] as const) {
    expect(profitOf({ ...position, lots, entry, exit })).toBeNull();
  }
});
