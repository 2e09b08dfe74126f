import { runningProfit } from "../profit";

export interface LivePriceInput {
  direction: string;
  /** 0 when missing; so is the stop. */
  entry: number;
  stop: number;
  /** Without the missing ones, first target first. */
  targets: number[];
  close: number;
  isActivated: boolean;
}

interface LivePriceFigures {
  /** Percent of the entry; null when there is no such level. */
  toStop: number | null;
  toTarget: number | null;
  /** Percent; null while nothing has been bought or sold. */
  profit: number | null;
}

export function livePriceFigures(price: LivePriceInput): LivePriceFigures {
  const { direction, entry, stop, targets, close, isActivated } = price;
  const distance = (level: number) => (entry > 0 ? (Math.abs(close - level) / entry) * 100 : 0);
  // Targets that the price has passed are reached, so the next one counts.
  const target = targets.find((level) => (direction === "buy" ? level > close : level < close)) ?? targets[0];
  return {
    toStop: stop > 0 ? distance(stop) : null,
    toTarget: target === undefined ? null : distance(target),
    profit: isActivated ? runningProfit(direction, entry, close) : null,
  };
}

const longestTrusted = 90_000;

/** Whole seconds since a price came in; null when it is too old to be called live. */
export function priceAge(receivedAt: string, now: number): number | null {
  const age = now - new Date(receivedAt).getTime();
  return age > longestTrusted ? null : Math.max(0, Math.round(age / 1000));
}
