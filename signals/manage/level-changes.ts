import type { Signal } from "../signal";

export const levelLabels = {
  entry_price: "Entry Price",
  stop_loss: "Stop Loss",
  take_profit_1: "Take Profit 1",
  take_profit_2: "Take Profit 2",
  take_profit_3: "Take Profit 3",
} as const;

export type LevelColumn = keyof typeof levelLabels;
export type Levels = Record<LevelColumn, number | null>;

const levelColumns = Object.keys(levelLabels) as LevelColumn[];

export const levelsOf = (signal: Signal): Levels =>
  Object.fromEntries(levelColumns.map((column) => [column, signal[column]])) as Levels;

/** Only what differs is written: the rest may have changed elsewhere. */
export const levelChanges = (before: Levels, after: Levels): Partial<Levels> =>
  Object.fromEntries(levelColumns.filter((name) => after[name] !== before[name]).map((name) => [name, after[name]]));

/** What keeps the levels from being saved. Stop loss and further targets may be emptied. */
export function levelProblems(levels: Levels): Partial<Record<LevelColumn, string>> {
  const problems: Partial<Record<LevelColumn, string>> = {};
  for (const name of levelColumns) {
    const level = levels[name];
    if (level === null ? name === "entry_price" || name === "take_profit_1" : Number.isNaN(level)) {
      problems[name] = "Enter a price";
    } else if (level !== null && level <= 0) problems[name] = "Must be positive";
  }
  return problems;
}
