import type { Signal } from "./signal";

type LevelColumns = Pick<Signal, "entry_price" | "stop_loss" | "take_profit_1" | "take_profit_2" | "take_profit_3">;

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
  entry: priceOf(signal.entry_price),
  stop: priceOf(signal.stop_loss),
  tp1: priceOf(signal.take_profit_1),
  tp2: priceOf(signal.take_profit_2),
  tp3: priceOf(signal.take_profit_3),
});

/** What the first target pays for each unit risked, with two decimals; null when a level is missing or nothing is risked. */
export function rewardToRisk({ entry, stop, tp1 }: Pick<SignalLevels, "entry" | "stop" | "tp1">): string | null {
  if (!entry || !stop || !tp1 || entry === stop) return null;
  return Math.abs((tp1 - entry) / (entry - stop)).toFixed(2);
}
