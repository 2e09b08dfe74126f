/*
 * Checks where a price track puts its split, fills and marker for given levels, as percentages of
 * its width. The cases vary one buy and its mirrored sell, and each names only the fields it is
 * about.
 */
import { expect, it } from "vitest";
import { type PriceTrackInput, type PriceTrackLayout, priceTrackLayout } from "./price-track-layout";

/**
 * The stop is 0.005 below the entry and the target 0.01 above, a track of 0.015. The price has
 * covered 0.005 of the 0.01 to the target, so that fill is 50, and it lies 0.01 from the stop, so
 * the marker is at 66.67.
 */
const buy: PriceTrackInput = {
  entry: 1.1,
  currentPrice: 1.105,
  stopLoss: 1.095,
  takeProfit: 1.11,
  direction: "buy",
  result: null,
  isActivated: true,
};
/**
 * Keeps the buy's current price of 1.105, which is exactly this sell's stop; a case about a moving
 * price has to set its own.
 */
const sell = { ...buy, direction: "sell", stopLoss: 1.105, takeProfit: 1.09 };

// Prices beyond a level fill that side to 100, but the marker stops at 2 or 98, short of the
// track's ends.
it.each<[string, PriceTrackInput, Partial<PriceTrackLayout>]>([
  ["a buy on its way", buy, { fill: { target: 50, stop: 0 }, marker: 66.67, going: "well" }],
  ["a price beyond the stop", { ...buy, currentPrice: 1.0925 }, { fill: { target: 0, stop: 100 }, marker: 2 }],
  ["a price beyond the target", { ...buy, currentPrice: 1.2 }, { fill: { target: 100, stop: 0 }, marker: 98 }],
  ["a price at the entry", { ...buy, currentPrice: 1.1 }, { fill: { target: 0, stop: 0 }, going: "nowhere" }],
  ["not activated", { ...buy, isActivated: false }, { fill: { target: 0, stop: 0 }, marker: null }],
  ["a sell against it", { ...sell, currentPrice: 1.1025 }, { fill: { target: 0, stop: 50 }, going: "badly" }],
  ["a win", { ...buy, result: "win" }, { fill: { target: 100, stop: 0 }, marker: null, isOpen: false }],
  ["a loss", { ...buy, result: "loss" }, { fill: { target: 0, stop: 100 }, marker: null, going: "badly" }],
  ["levels on one spot", { ...buy, stopLoss: 1.1, takeProfit: 1.1 }, { split: 50, marker: null }],
])("%s", (_name, track, expected) => {
  const { fill, marker, ...rest } = priceTrackLayout(track);
  // `toMatchObject` compares numbers exactly, so fractions such as two thirds need rounding first.
  const rounded = (value: number) => Number(value.toFixed(2));
  // A null marker passes through unrounded, so that the cases can expect null.
  expect({
    ...rest,
    fill: { target: rounded(fill.target), stop: rounded(fill.stop) },
    marker: marker && rounded(marker),
  }).toMatchObject(expected);
});

// For the buy, 0.005 of 0.015 lies before the entry, a third. The sell has its target on the left,
// so 0.01 of 0.015 comes first, two thirds.
it("puts the entry where risk and reward meet, mirrored for a sell", () => {
  expect(priceTrackLayout(buy).split).toBeCloseTo(33.33);
  expect(priceTrackLayout(sell).split).toBeCloseTo(66.67);
});
