import type { Signal } from "./signal";

type EntryColumns = Pick<Signal, "entry_price" | "fill_price">;
export type LevelColumns = EntryColumns &
  Pick<Signal, "stop_loss" | "take_profit_1" | "take_profit_2" | "take_profit_3">;

/**
 * What a signal's result, ratio and distances count from: the price that followers got in at, and until there is one the
 * level that is waited for. Every place that shows an entry or hands it out takes it from here; `entry_of` says the same
 * in the database.
 */
export const signalEntry = ({ fill_price, entry_price }: EntryColumns): number | null => fill_price ?? entry_price;

/** Which price a waiting order waits for: a stop-limit order for its stop, and from then on for its entry. */
export const awaitedPrice = (
  entry: number | null,
  { stop_price, stop_reached_at }: Pick<Signal, "stop_price" | "stop_reached_at">,
): number | null => (stop_reached_at ? entry : (stop_price ?? entry));

/** What the first target pays for each unit risked; null when a level is missing or nothing is risked. */
export function rewardToRisk(entry: number | null, stop: number | null, target: number | null): number | null {
  if (!entry || !stop || !target || entry === stop) return null;
  // Without the last digits: 0.0075 to 0.005 comes out a hair below 1.5.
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
