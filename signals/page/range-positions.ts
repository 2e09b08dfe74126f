export interface SignalRange {
  entry: number;
  stop: number;
  target: number;
  isBuy: boolean;
}

/** Where the levels stand on the bar, in percent of its width. The stop loss is at the left for both directions. */
export function rangePositions({ entry, stop, target, isBuy }: SignalRange) {
  const low = Math.min(stop, entry, target);
  const span = Math.max(stop, entry, target) - low || 1;
  const position = (price: number) => {
    const at = Math.min(Math.max(((price - low) / span) * 100, 0), 100);
    return isBuy ? at : 100 - at;
  };
  return { stop: position(stop), entry: position(entry), target: position(target) };
}
