/*
 * Takes the levels out of a signal and finds those that an edit changed.
 */
import type { Signal } from "../signal";

/**
 * The type and both functions follow this list, so a column added here is also copied, compared
 * and written.
 */
const levelColumns = ["entry_price", "stop_loss", "take_profit_1", "take_profit_2", "take_profit_3"] as const;

export type Levels = Pick<Signal, (typeof levelColumns)[number]>;

export const levelsOf = (signal: Signal): Levels =>
  Object.fromEntries(levelColumns.map((column) => [column, signal[column]])) as Levels;

/** Only what differs is written: the rest may have changed elsewhere. */
export const levelChanges = (before: Levels, after: Partial<Levels>): Partial<Levels> =>
  Object.fromEntries(
    levelColumns.filter((name) => (after[name] ?? null) !== before[name]).map((name) => [name, after[name] ?? null]),
  );
