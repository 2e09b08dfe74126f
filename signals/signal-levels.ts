import type { Signal } from "./signal";

type EntryColumns = Pick<Signal, "entry_price" | "fill_price">;
export type LevelColumns = EntryColumns &
  Pick<Signal, "stop_loss" | "take_profit_1" | "take_profit_2" | "take_profit_3">;

/**
 * The price from which a signal's result, ratio and distances are counted: the one at which followers got in or, until
 * there is one, the level that is waited for. Every place that shows an entry or passes it on takes it from here;
 * `entry_of` does the same in the database.
 */
export const signalEntry = ({ fill_price, entry_price }: EntryColumns): number | null => fill_price ?? entry_price;

/** The price that a waiting order waits for. A stop-limit order first waits for its stop, and then for its entry. */
export const awaitedPrice = (
  entry: number | null,
  { stop_price, stop_reached_at }: Pick<Signal, "stop_price" | "stop_reached_at">,
): number | null => (stop_reached_at ? entry : (stop_price ?? entry));

/** What the first target wins for each unit risked. Null when a level is missing or nothing is risked. */
export function rewardToRisk(entry: number | null, stop: number | null, target: number | null): number | null {
  if (!entry || !stop || !target || entry === stop) return null;
  // Rounded, since a ratio of 0.0075 to 0.005 is otherwise computed as slightly less than 1.5.
  return Number((Math.abs(target - entry) / Math.abs(entry - stop)).toFixed(9));
}

/** Every level is 0 when it is missing or withheld from this reader. */
export interface SignalLevels {
  entry: number;
  stop: number;
  tp1: number;
  tp2: number;
  tp3: number;
}

const priceOf = (value: number | string | null): number => Number(value) || 0;

export const signalLevels = (signal: LevelColumns): SignalLevels => ({
  entry: priceOf(signalEntry(signal)),
  stop: priceOf(signal.stop_loss),
  tp1: priceOf(signal.take_profit_1),
  tp2: priceOf(signal.take_profit_2),
  tp3: priceOf(signal.take_profit_3),
});
