import { expect, it } from "vitest";
import { exitAt, type LiveSignal, progressAt } from "./signal-rules";

const buy: LiveSignal = { direction: "buy", entry: 100, stop_loss: 95, take_profit_1: 110 };
const sell: LiveSignal = { ...buy, direction: "sell", stop_loss: 105, take_profit_1: 90 };

it.each([
  ["buy at its target", buy, 110, "tp_hit", 110],
  ["buy beyond its target", buy, 130, "tp_hit", 110],
  ["buy at its stop", buy, 95, "sl_hit", 95],
  ["buy between both", buy, 109.9, undefined, undefined],
  ["sell at its target", sell, 90, "tp_hit", 90],
  ["sell beyond its stop", sell, 107, "sl_hit", 107],
  ["sell between both", sell, 104.9, undefined, undefined],
  ["buy whose stop was taken away", { ...buy, stop_loss: null }, 1, undefined, undefined],
])("ends a %s at the target, or where the market has passed its stop", (_, signal, price, reason, exitPrice) => {
  const exit = exitAt(signal, price);
  expect([exit?.exit_reason, exit?.exit_price]).toEqual([reason, exitPrice]);
});

it.each([
  [buy, 103, 0.3],
  [buy, 96, -0.4],
  [sell, 97, 0.3],
  [{ ...buy, entry: 105 }, 106, 0.2],
  [{ ...buy, take_profit_1: null }, 103, null],
  [{ ...buy, take_profit_1: 100.0000000001 }, 1, null],
])("measures the way to the first target", (signal, price, share) => {
  expect(progressAt(signal, price)).toBe(share);
});
