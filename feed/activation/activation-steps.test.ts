/*
 * Checks which steps a list of signals completes, by comparing the ids of the completed steps in
 * their order.
 */
import { expect, it } from "vitest";
import { activationSteps } from "./activation-steps";

/**
 * A pending signal without stop loss or target, so that each case names just the fields it depends
 * on.
 */
const signal = (fields: { stop_loss?: number; take_profit_1?: number; status?: string }) => ({
  stop_loss: null,
  take_profit_1: null,
  status: "pending",
  ...fields,
});

// The third case spreads stop loss and target over two signals: no single signal has to reach
// both.
it.each([
  { signals: [], taken: [] },
  { signals: [signal({})], taken: ["create_signal"] },
  {
    signals: [signal({ stop_loss: 1 }), signal({ take_profit_1: 2 })],
    taken: ["create_signal", "set_stop_loss", "set_take_profit"],
  },
  { signals: [signal({ status: "cancelled" })], taken: ["create_signal"] },
  { signals: [signal({ status: "closed" })], taken: ["create_signal", "track_outcome"] },
  { signals: [signal({ status: "won" })], taken: ["create_signal", "track_outcome"] },
  { signals: [signal({ status: "lost" })], taken: ["create_signal", "track_outcome"] },
])("counts $taken for $signals", ({ signals, taken }) => {
  expect(activationSteps(signals).flatMap(({ id, completed }) => (completed ? [id] : []))).toEqual(taken);
});
