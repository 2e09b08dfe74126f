/*
 * Checks which price a signal is counted from, which one a waiting order waits for, and how the
 * ratio of reward to risk is computed.
 */
import { expect, it } from "vitest";
import { awaitedPrice, rewardToRisk, signalEntry } from "./signal-levels";

it.each([
  ["waits for its level", { entry_price: 1.1085, fill_price: null }, 1.1085],
  ["counts from what was paid", { entry_price: 1.1085, fill_price: 1.10664 }, 1.10664],
  ["keeps its entry from this reader", { entry_price: null, fill_price: null }, null],
])("a signal that %s", (_, signal, entry) => expect(signalEntry(signal)).toBe(entry));

// With entry 1.11 and stop 1.12, the order waits for 1.12 until stop_reached_at is set, and for
// 1.11 from then on.
it("a stop-limit order waits for its stop first, any other for its entry", () => {
  const order = { stop_price: 1.12, stop_reached_at: null };
  expect(awaitedPrice(1.11, order)).toBe(1.12);
  expect(awaitedPrice(1.11, { ...order, stop_reached_at: "2027-01-01T00:00:00Z" })).toBe(1.11);
  expect(awaitedPrice(1.11, { ...order, stop_price: null })).toBe(1.11);
});

it.each([
  [1.1, 1.095, 1.11, 2],
  [1.1, 1.105, 1.0925, 1.5],
  [1.1, 1.1, 1.11, null],
  [1.1, 0, 1.11, null],
  [1.1, 1.095, null, null],
  [null, null, null, null],
])("entry %s, stop %s and target %s pay 1:%s", (entry, stop, target, ratio) =>
  expect(rewardToRisk(entry, stop, target)).toBe(ratio),
);
