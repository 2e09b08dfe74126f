/*
 * Checks the sums, percentiles and states worked out from engine cycles, with the limits of each
 * state.
 */
import { expect, it } from "vitest";
import { type EvaluationCycle, engineState, engineSummary, tickAge } from "./engine-summary";

/**
 * Counters start as null, so a case names just what it needs and the sums must cope with null.
 */
const cycle = (changes: Partial<EvaluationCycle>): EvaluationCycle => ({
  id: "",
  started_at: "",
  mode: "live",
  signals_checked: null,
  signals_activated: null,
  signals_closed_tp: null,
  signals_closed_sl: null,
  signals_invalid_entry: null,
  signals_skipped_market_closed: null,
  signals_expired: null,
  source_failures: null,
  execution_ms: null,
  ...changes,
});

// In the fourth case the 0 is dropped, which leaves 90, 200, 400, 1000. The middle is at index
// floor(0.5 × 4) = 2, so 400, and p95 at index 3, so 1000.
it.each([
  [[], 0, 0],
  [[null, 0], 0, 0],
  [[70], 70, 70],
  [[1000, 200, 90, 400, 0], 400, 1000],
  [Array.from({ length: 100 }, (_, at) => 100 - at), 51, 96],
])("finds the middle and the slowest of the durations %j", (durations, p50, p95) =>
  expect(engineSummary(durations.map((execution_ms) => cycle({ execution_ms })))).toMatchObject({ p50, p95 }),
);

// The replay cycle's 2 source failures are summed although its mode isn't counted.
it("adds up the counters, and leaves other modes out of both counts", () =>
  expect(
    engineSummary([
      cycle({ signals_checked: 37, signals_closed_sl: 1 }),
      cycle({ signals_checked: 30, mode: "dry_run" }),
      cycle({ source_failures: 2, mode: "replay" }),
    ]),
  ).toMatchObject({ live: 1, dry: 1, checked: 67, atStop: 1, atTarget: 0, sourceFailures: 2 }));

// An age of 90.4 rounds to 90, and -5 becomes 0.
it.each([
  [-5, "healthy"],
  [90.4, "healthy"],
  [91, "slowing"],
  [180, "slowing"],
  [181, "stalled"],
])("calls an engine whose last cycle began %d s ago %s", (age, state) =>
  expect(engineState(tickAge("2027-01-01T12:00:00Z", Date.UTC(2027, 0, 1, 12) + age * 1000))).toBe(state),
);
