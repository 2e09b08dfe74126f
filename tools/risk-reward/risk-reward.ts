import { money, plainFigure } from "~/tools/calculator/figures";
import type { Direction } from "~/tools/forex/direction-buttons";
import { typedNumber } from "~/ui/form/typed-number";

export interface TakeProfitSlot {
  /** The typed text. */
  price: string;
  isEnabled: boolean;
}

export interface ExpectedValue {
  winRate: number;
  /** The average result of a risked dollar. */
  value: number;
}

export interface RiskRewardResult {
  /** "TP1" */
  label: string;
  ratio: number;
  /** Both distances are differences of prices, and not pips as traders count them. */
  riskPips: number;
  rewardPips: number;
  /** In percent. */
  breakevenWinRate: number;
  ev: ExpectedValue[];
}

const evWinRates = [40, 50, 60, 70];

/** Null for an empty text, and for one that is no number. */
const priceIn = (text: string): number | null => {
  const price = typedNumber(text);
  return price === null || Number.isNaN(price) ? null : price;
};

/** A stop below the entry belongs to a long trade, one above it to a short one. */
export function directionOf(entryText: string, stopText: string): Direction | null {
  const [entry, stop] = [priceIn(entryText), priceIn(stopText)];
  if (entry === null || stop === null || entry === stop) return null;
  return stop < entry ? "buy" : "sell";
}

function resultOf(label: string, riskPips: number, rewardPips: number): RiskRewardResult {
  const ratio = rewardPips / riskPips;
  return {
    label,
    ratio,
    riskPips,
    rewardPips,
    breakevenWinRate: (1 / (1 + ratio)) * 100,
    ev: evWinRates.map((winRate) => ({ winRate, value: (winRate / 100) * ratio - (1 - winRate / 100) })),
  };
}

/** One result for each target that lies beyond the entry. */
export function riskRewardResults(entryText: string, stopText: string, slots: TakeProfitSlot[]): RiskRewardResult[] {
  const direction = directionOf(entryText, stopText);
  const [entry, stop] = [priceIn(entryText), priceIn(stopText)];
  if (!direction || entry === null || stop === null) return [];
  return slots.flatMap((slot, index) => {
    const price = slot.isEnabled ? priceIn(slot.price) : null;
    if (price === null || (direction === "buy" ? price <= entry : price >= entry)) return [];
    return [resultOf(`TP${index + 1}`, Math.abs(entry - stop), Math.abs(price - entry))];
  });
}

/** "1:2.33", "1:12.5" */
export const formatRatio = (ratio: number): string => `1:${plainFigure(ratio, ratio >= 10 ? 1 : 2)}`;

/** Small distances are written with more decimals. */
export const formatDistance = (distance: number): string =>
  plainFigure(distance, distance >= 1 ? 2 : distance >= 0.01 ? 4 : 5);

/** "+$0.33", "$-0.20" */
export const evText = (value: number): string => (value > 0 ? "+" : "") + money(value);
