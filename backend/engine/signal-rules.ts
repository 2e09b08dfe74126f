/** What the engine looks at in a live signal. What fills an order and what its end is called, the database says. */
export interface LiveSignal {
  direction: "buy" | "sell";
  /** What followers got in at: everything counts from it. */
  entry: number;
  stop_loss: number | null;
  take_profit_1: number | null;
}

export interface Exit {
  exit_reason: "tp_hit" | "sl_hit";
  exit_price: number;
}

/** How far the price went the signal's way, up or down. */
const gain = ({ direction, entry }: LiveSignal, price: number) => (direction === "buy" ? price - entry : entry - price);

/**
 * How a live signal ends at this price, or null. A jump beyond the target ends at the target, one beyond the stop loss where
 * the market is: otherwise a stop a hair away would lose nothing, and gain whenever the price goes the other way.
 */
export function exitAt(signal: LiveSignal, price: number): Exit | null {
  const { take_profit_1: target, stop_loss: stop } = signal;
  const reached = gain(signal, price);
  if (target !== null && reached >= gain(signal, target)) return { exit_reason: "tp_hit", exit_price: target };
  if (stop !== null && reached <= gain(signal, stop)) return { exit_reason: "sl_hit", exit_price: price };
  return null;
}

/**
 * The share of the way from entry to first target; below zero on the side of the stop loss. In whole percents,
 * since each change of it is written down. Levels a hair apart have no way worth measuring.
 */
export function progressAt(signal: LiveSignal, price: number): number | null {
  const way = signal.take_profit_1 === null ? 0 : gain(signal, signal.take_profit_1);
  const share = gain(signal, price) / way;
  return way > 0 && Math.abs(share) < 1e6 ? Number(share.toFixed(2)) : null;
}
