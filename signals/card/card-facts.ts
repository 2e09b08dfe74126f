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
  showsTrack: boolean;
}

const asList = (targets: SignalCardModel["takeProfit"]): number[] =>
  targets === undefined ? [] : Array.isArray(targets) ? targets : [targets];

function levelsOf({ entryPrice, stopLoss }: SignalCardModel, [target]: number[]): CardLevels | null {
  return entryPrice && stopLoss && target ? { entry: entryPrice, stopLoss, target } : null;
}

function rewardToRiskOf({ entry, stopLoss, target }: CardLevels): string | null {
  const risk = Math.abs(entry - stopLoss);
  return risk === 0 ? null : (Math.abs(target - entry) / risk).toFixed(1);
}

/** Everything a card decides by, worked out once for both of its layouts. */
export function signalCardFacts(signal: SignalCardModel, isProviderSubscribed: boolean): SignalCardFacts {
  const isLocked = Boolean(signal.isPremium) && !isProviderSubscribed;
  const targets = asList(signal.takeProfit);
  const levels = isLocked ? null : levelsOf(signal, targets);
  const isTriggered = signal.status === "active" && Boolean(signal.activatedAt);
  const isClosedWithResult = signal.status === "closed" && Boolean(signal.result);
  return {
    targets,
    levels,
    rewardToRisk: levels && rewardToRiskOf(levels),
    isLocked,
    isTriggered,
    isAwaiting: signal.status === "active" && !signal.activatedAt,
    isClosedWithResult,
    showsTrack: levels !== null && (isTriggered || isClosedWithResult),
  };
}
