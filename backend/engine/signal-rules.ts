/**
 * What the engine reads of a live signal. The database decides what fills an order and whether an end is a win or a
 * loss.
 */
export interface LiveSignal {
  direction: "buy" | "sell";
  /** The price at which followers got in, from which everything is counted. */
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
 * How a live signal ends at this price, or null if it goes on. Beyond the target it ends at the target, but beyond the
 * stop loss at the market's price: otherwise a provider could win with a stop a hair away, which would lose nothing.
 */
export function exitAt(signal: LiveSignal, price: number): Exit | null {
  const { take_profit_1: target, stop_loss: stop } = signal;
  const reached = gain(signal, price);
  if (target !== null && reached >= gain(signal, target)) return { exit_reason: "tp_hit", exit_price: target };
  if (stop !== null && reached <= gain(signal, stop)) return { exit_reason: "sl_hit", exit_price: price };
  return null;
}

/**
 * The share of the way from entry to first target; below zero on the side of the stop loss. It has two digits only,
 * since each change is written to the database. Null where the levels are too close together.
 */
export function progressAt(signal: LiveSignal, price: number): number | null {
  const way = signal.take_profit_1 === null ? 0 : gain(signal, signal.take_profit_1);
  const share = gain(signal, price) / way;
  return way > 0 && Math.abs(share) < 1e6 ? Number(share.toFixed(2)) : null;
}
