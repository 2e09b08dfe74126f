import { distanceToEntry, type EntryDistance } from "../entry-distance";
import { runningProfit } from "../profit";
import type { SignalCardModel } from "./card-model";

interface CardLevels {
  entry: number;
  stopLoss: number;
  target: number;
}

export interface SignalCardFacts {
  targets: number[];
  /** Null when a level is missing or hidden. */
  levels: CardLevels | null;
  /** Reward for each unit risked, with one decimal. */
  rewardToRisk: string | null;
  isLocked: boolean;
  isTriggered: boolean;
  isAwaiting: boolean;
  isClosedWithResult: boolean;
  /** Not without levels to copy, nor when they no longer stand. */
  canCopy: boolean;
  showsTrack: boolean;
  /** Percent, of a running trade whose price is known. */
  profit: number | null;
  /** The way to the entry, of a waiting signal whose price is known. */
  toEntry: EntryDistance | null;
}

const asList = (targets: SignalCardModel["takeProfit"]): number[] =>
  targets === undefined ? [] : Array.isArray(targets) ? targets : [targets];

function levelsOf({ entryPrice, fillPrice, stopLoss }: SignalCardModel, [target]: number[]): CardLevels | null {
  // A running trade is measured from what was paid: a market order's entry may lie far from it.
  const entry = fillPrice || entryPrice;
  return entry && stopLoss && target ? { entry, stopLoss, target } : null;
}

function rewardToRiskOf({ entry, stopLoss, target }: CardLevels): string | null {
  const risk = Math.abs(entry - stopLoss);
  return risk === 0 ? null : (Math.abs(target - entry) / risk).toFixed(1);
}

/** Everything a card decides by, worked out once for both of its layouts. */
export function signalCardFacts(signal: SignalCardModel, isProviderSubscribed: boolean): SignalCardFacts {
  const isLocked = Boolean(signal.isPremium) && !isProviderSubscribed;
  const price = signal.currentPrice ?? null;
  const targets = asList(signal.takeProfit);
  const levels = isLocked ? null : levelsOf(signal, targets);
  const isTriggered = signal.status === "active" && Boolean(signal.activatedAt);
  const isAwaiting = signal.status === "active" && !signal.activatedAt;
  const isClosedWithResult = signal.status === "closed" && Boolean(signal.result);
  return {
    targets,
    levels,
    rewardToRisk: levels && rewardToRiskOf(levels),
    isLocked,
    isTriggered,
    isAwaiting,
    isClosedWithResult,
    canCopy: Boolean(signal.entryPrice) && !isLocked && signal.status !== "cancelled",
    showsTrack: levels !== null && (isTriggered || isClosedWithResult),
    profit: levels && isTriggered && price ? runningProfit(signal.direction, levels.entry, price) : null,
    toEntry:
      levels && price && (isAwaiting || signal.status === "pending")
        ? distanceToEntry(signal.asset, levels.entry, price)
        : null,
  };
}
