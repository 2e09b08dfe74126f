import { totalOf } from "~/admin/total-of";
import type { Tables } from "~/core/backend/database.gen";

/** One run of the engine. */
export type EvaluationCycle = Tables<"evaluation_cycles">;

type Counter = {
  [Name in keyof EvaluationCycle]: EvaluationCycle[Name] extends number | null ? Name : never;
}[keyof EvaluationCycle];

const sum = (cycles: EvaluationCycle[], counter: Counter): number => totalOf(cycles, (cycle) => cycle[counter]);

/** The value below which the given percentage of them lies; 0 for an empty list. */
function percentile(values: number[], percent: number): number {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.min(sorted.length - 1, Math.floor((percent / 100) * sorted.length))] ?? 0;
}

/** The figures of several cycles together. */
export function engineSummary(cycles: EvaluationCycle[]) {
  const count = (mode: string) => cycles.filter((cycle) => cycle.mode === mode).length;
  const durations = cycles.map((cycle) => cycle.execution_ms ?? 0).filter((duration) => duration > 0);
  return {
    live: count("live"),
    dry: count("dry_run"),
    p50: percentile(durations, 50),
    p95: percentile(durations, 95),
    checked: sum(cycles, "signals_checked"),
    activated: sum(cycles, "signals_activated"),
    atTarget: sum(cycles, "signals_closed_tp"),
    atStop: sum(cycles, "signals_closed_sl"),
    expired: sum(cycles, "signals_expired"),
    invalidEntry: sum(cycles, "signals_invalid_entry"),
    marketClosed: sum(cycles, "signals_skipped_market_closed"),
    sourceFailures: sum(cycles, "source_failures"),
  };
}

/**
 * Whole seconds since a cycle began, and never less than 0: its time comes from a clock that may be ahead of this one.
 */
export const tickAge = (startedAt: string, now: number): number =>
  Math.max(0, Math.round((now - Date.parse(startedAt)) / 1000));

type EngineState = "healthy" | "slowing" | "stalled";

/** `age` is that of the newest cycle, in seconds. */
export function engineState(age: number): EngineState {
  if (age > 180) return "stalled";
  return age > 90 ? "slowing" : "healthy";
}
