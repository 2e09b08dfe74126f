import { distanceToEntry, type EntryDistance } from "../entry-distance";
import { runningProfit } from "../profit";
import { rewardToRisk } from "../signal-levels";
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
  /** False when there are no levels to copy, or when they no longer hold. */
  canCopy: boolean;
  showsTrack: boolean;
  /** In percent; only for a running trade whose price is known. */
  profit: number | null;
  /** How far the market is from the entry; only for a waiting signal whose price is known. */
  toEntry: EntryDistance | null;
}

const asList = (targets: SignalCardModel["takeProfit"]): number[] =>
  targets === undefined ? [] : Array.isArray(targets) ? targets : [targets];

const levelsOf = ({ entryPrice: entry, stopLoss }: SignalCardModel, [target]: number[]): CardLevels | null =>
  entry && stopLoss && target ? { entry, stopLoss, target } : null;

/** Everything that decides how a card looks, worked out once for both of its layouts. */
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
    rewardToRisk: (levels && rewardToRisk(levels.entry, levels.stopLoss, levels.target)?.toFixed(1)) ?? null,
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
