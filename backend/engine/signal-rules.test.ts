import { expect, it } from "vitest";
import { exitAt, fillAt, isEntryReached, type OpenSignal, profitAt, progressAt } from "./signal-rules";

const buy: OpenSignal = {
  direction: "buy",
  order_type: "market",
  entry_price: 100,
  fill_price: null,
  stop_loss: 95,
  take_profit_1: 110,
  stop_price: null,
};
const sell: OpenSignal = { ...buy, direction: "sell", stop_loss: 105, take_profit_1: 90 };

it.each<[OpenSignal["order_type"], number | null, reached: number[], not: number[]]>([
  ["market", null, [1, 1000], []],
  ["buy_limit", null, [100, 99], [100.1]],
  ["sell_stop", null, [100, 99], [100.1]],
  ["sell_limit", null, [100, 101], [99.9]],
  ["buy_stop", null, [100, 101], [99.9]],
  ["buy_stop_limit", 98, [98, 99, 100], [97.9, 100.1]],
  ["sell_stop_limit", 102, [100, 101, 102], [99.9, 102.1]],
])("reaches the entry of a %s order on its side only", (order_type, stop_price, reached, not) => {
  const signal = { ...buy, order_type, stop_price };
  expect(reached.map((price) => isEntryReached(signal, price))).toEqual(reached.map(() => true));
  expect(not.map((price) => isEntryReached(signal, price))).toEqual(not.map(() => false));
});

it.each([
  ["buy at its target", buy, 110, "win", 110, 10],
  ["buy beyond its target", buy, 130, "win", 110, 10],
  ["buy at its stop", buy, 95, "loss", 95, -5],
  ["buy between both", buy, 109.9, null, null, null],
  ["sell at its target", sell, 90, "win", 90, 10],
  ["sell beyond its stop", sell, 107, "loss", 105, -5],
  ["sell between both", sell, 104.9, null, null, null],
  ["buy whose stop was taken away", { ...buy, stop_loss: null }, 1, null, null, null],
])("ends a %s at the level reached", (_, signal, price, result, exitPrice, profit) => {
  const exit = exitAt(signal, price);
  expect([exit?.result ?? null, exit?.exit_price ?? null]).toEqual([result, exitPrice]);
  expect(exit && profitAt(signal, exit.exit_price)).toBe(profit);
});

it.each<[string, OpenSignal, price: number, fill: number, profitAtTarget: number]>([
  ["buy limit", buy, 99, 100, 10],
  ["buy stop far below the market", { ...buy, entry_price: 20, stop_loss: 10 }, 100, 100, 10],
  ["buy stop below a market beyond its target", { ...buy, entry_price: 20, stop_loss: 10 }, 130, 110, 0],
  ["sell stop far above the market", { ...sell, entry_price: 900, stop_loss: 950 }, 100, 100, 10],
  ["buy without a target", { ...buy, take_profit_1: null }, 99, 100, 10],
])(
  "fills a %s at its entry or at a worse market, and counts the profit from there",
  (_, signal, price, fill, profit) => {
    const fill_price = fillAt(signal, price);
    expect([fill_price, profitAt({ ...signal, fill_price }, signal.take_profit_1 ?? 110)]).toEqual([fill, profit]);
  },
);

it.each([
  [buy, 103, 0.3],
  [buy, 96, -0.4],
  [sell, 97, 0.3],
  [{ ...buy, fill_price: 105 }, 106, 0.2],
  [{ ...buy, take_profit_1: null }, 103, null],
  [{ ...buy, take_profit_1: 100.0000000001 }, 1, null],
])("measures the way to the first target", (signal, price, share) => {
  expect(progressAt(signal, price)).toBe(share);
});
