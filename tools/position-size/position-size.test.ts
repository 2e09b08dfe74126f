/*
 * Checks the sizing against the real instrument table: the prices filled in for a pair, the size
 * that follows from them, the effect of changing one input, and the inputs that give no size.
 */
import { expect, it } from "vitest";
import type { Instrument } from "~/tools/forex/instruments";
import { positionSizeOf, riskOf, sizedInstruments, startingPrices } from "./position-size";

const instrument = (label: string) => sizedInstruments.find((one) => one.label === label) as Instrument;
/**
 * The base trade that the cases alter: 200 at risk over 50 pips. A target of 0 means none.
 */
const first = { account: "USD", balance: 10_000, riskPercent: 2, entry: 1.1, stop: 1.095, target: 0 } as const;

// Gold: 15 / 0.01 = 1500 pips at $1, and 200 / 1500 = 0.133, so 0.13 lots.
it.each([
  ["EUR/USD", "1.08500", "1.08000", 50, 10, 0.4],
  ["USD/JPY", "154.50", "154.00", 50, 6.47, 0.62],
  ["USD/SGD", "1.34500", "1.34000", 50, 7.43, 0.54],
  ["USD/MXN", "17.1500", "17.1000", 500, 0.58, 0.69],
  ["XAU/USD", "2350.00", "2335.00", 1500, 1, 0.13],
  ["XAG/USD", "28.500", "28.200", 300, 5, 0.13],
])("begins %s at %s with a stop at %s", (label, entry, stop, pipDistance, pipValuePerLot, positionSize) => {
  expect(startingPrices(instrument(label))).toEqual({ entry, stop });
  const trade = { ...first, instrument: instrument(label), entry: Number(entry), stop: Number(stop) };
  expect(positionSizeOf(trade)).toEqual({ positionSize, riskAmount: 200, pipDistance, pipValuePerLot });
});

// Half a pip more gives 200 / (50.5 × 10) = 0.396, still 0.40 lots. The ratio uses absolute
// distances, so targets at 1.11 and 1.09 both give 2.
it.each([
  ["a euro account", { account: "EUR" }, { pipValuePerLot: 9.22, positionSize: 0.43 }],
  ["half a pip", { stop: 1.09495 }, { pipDistance: 50.5, positionSize: 0.4 }],
  ["no risk", { riskPercent: 0 }, { riskAmount: 0, positionSize: 0 }],
  ["a target", { target: 1.11 }, { rrRatio: 2 }],
  ["a target on the stop's side", { target: 1.09 }, { rrRatio: 2 }],
  ["a target at the entry", { target: 1.1 }, { rrRatio: undefined }],
] as const)("sizes a position with %s", (_, change, expected) => {
  const size = positionSizeOf({ ...first, instrument: instrument("EUR/USD"), ...change });
  // toMatchObject wants an expected key to exist even when its value is undefined, hence the
  // default.
  expect({ rrRatio: undefined, ...size }).toMatchObject(expected);
});

it("knows what a small account risks with the least size there is", () => {
  const trade = { ...first, instrument: instrument("EUR/USD"), balance: 150 };
  expect(positionSizeOf(trade)).toMatchObject({ positionSize: 0.01, riskAmount: 3 });
  expect(riskOf(0.01, trade)).toBeCloseTo(5, 9);
});

// A stop at the entry would mean dividing by zero.
it.each([{ stop: 1.1 }, { balance: 0 }, { entry: -1 }, { stop: 0 }])("has no size for %o", (change) => {
  expect(positionSizeOf({ ...first, instrument: instrument("EUR/USD"), ...change })).toBeNull();
});
