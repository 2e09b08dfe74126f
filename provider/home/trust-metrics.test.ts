/*
 * Checks both rates of trustMetrics on plain counts, without a backend.
 */
import { expect, it } from "vitest";
import { trustMetrics } from "./trust-metrics";

// An ordinary audience, one where both rates hit their cap, and one without followers or signals.
it.each([
  [{ followers: 40, activeSubscribers: 10, signals: 20, copies: 8 }, 25, 10],
  [{ followers: 5, activeSubscribers: 10, signals: 20, copies: 30 }, 100, 100],
  [{ followers: 0, activeSubscribers: 2, signals: 0, copies: 3 }, 0, 0],
])("rates an audience of %j", (counts, retentionRate, signalOpenRate) => {
  expect(trustMetrics({ newFollowers: 0, ...counts })).toMatchObject({ retentionRate, signalOpenRate });
});
