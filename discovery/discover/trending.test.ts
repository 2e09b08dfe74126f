/*
 * Checks the order and limit of `trendingAssets` together with the percentages of `bullishShare`.
 */
import { expect, it } from "vitest";
import { bullishShare, trendingAssets } from "./trending";

/**
 * Reads "+EUR" as a buy of EUR and "-EUR" as a sell; the words stand newest first.
 */
const signals = (text: string) =>
  text.split(" ").map((word) => ({ asset: word.slice(1), direction: word[0] === "+" ? "buy" : "sell" }) as const);

// One buy among three BTC signals rounds to 33%.
it.each([
  ["the most signals first", "+EUR -BTC +BTC -BTC", ["BTC 33%", "EUR 100%"]],
  ["the newest first among equals", "+XAU +EUR -EUR -XAU -AAPL", ["XAU 50%", "EUR 50%", "AAPL 0%"]],
  ["eight at most", "+A +B +C +D +E +F +G +H +I +I", ["I", "A", "B", "C", "D", "E", "F", "G"].map((a) => `${a} 100%`)],
])("puts %s", (_, text, expected) =>
  expect(trendingAssets(signals(text)).map((one) => `${one.asset} ${bullishShare(one)}%`)).toEqual(expected),
);
