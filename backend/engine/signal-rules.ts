/** What the engine looks at in an open signal. */
export interface OpenSignal {
  direction: "buy" | "sell";
  order_type: "market" | "buy_limit" | "sell_limit" | "buy_stop" | "sell_stop" | "buy_stop_limit" | "sell_stop_limit";
  entry_price: number;
  /** What followers got in at: from then on everything counts from it. */
  fill_price: number | null;
  stop_loss: number | null;
  take_profit_1: number | null;
  stop_price: number | null;
}

export interface Exit {
  result: "win" | "loss";
  exit_reason: "tp_hit" | "sl_hit";
  exit_price: number;
}

const rounded = (value: number, digits: number) => Number(value.toFixed(digits));

const entryOf = ({ fill_price, entry_price }: OpenSignal) => fill_price ?? entry_price;

/** How far the price went the signal's way, up or down. */
const gain = (signal: OpenSignal, price: number) =>
  signal.direction === "buy" ? price - entryOf(signal) : entryOf(signal) - price;

export function isEntryReached({ order_type, entry_price, stop_price }: OpenSignal, price: number): boolean {
  switch (order_type) {
    case "market":
      return true;
    case "buy_limit":
    case "sell_stop":
      return price <= entry_price;
    case "sell_limit":
    case "buy_stop":
      return price >= entry_price;
    default: {
      const trigger = stop_price ?? entry_price;
      return price >= Math.min(trigger, entry_price) && price <= Math.max(trigger, entry_price);
    }
  }
}

/**
 * What followers get in at when a waiting order goes live at this price: the entry, or the market where that is worse.
 * Otherwise a buy stop published far below the market would win the whole way up at once.
 */
export function fillAt({ direction, entry_price, take_profit_1: target }: OpenSignal, price: number): number {
  const [worse, better] = direction === "buy" ? [Math.max, Math.min] : [Math.min, Math.max];
  const fill = worse(entry_price, price);
  return target === null ? fill : better(fill, target);
}

/** The level that ends a live signal at this price, or null. A jump beyond a level still ends at the level. */
export function exitAt(signal: OpenSignal, price: number): Exit | null {
  const { take_profit_1: target, stop_loss: stop } = signal;
  const reached = gain(signal, price);
  if (target !== null && reached >= gain(signal, target)) {
    return { result: "win", exit_reason: "tp_hit", exit_price: target };
  }
  if (stop !== null && reached <= gain(signal, stop)) {
    return { result: "loss", exit_reason: "sl_hit", exit_price: stop };
  }
  return null;
}

/**
 * The share of the way from entry to first target; below zero on the side of the stop loss. In whole percents, since
 * each change of it wakes every page that follows signals. Levels a hair apart have no way worth measuring.
 */
export function progressAt(signal: OpenSignal, price: number): number | null {
  const way = signal.take_profit_1 === null ? 0 : gain(signal, signal.take_profit_1);
  const share = gain(signal, price) / way;
  return way > 0 && Math.abs(share) < 1e6 ? rounded(share, 2) : null;
}

/** Signed percent of what followers paid. */
export const profitAt = (signal: OpenSignal, price: number): number =>
  rounded((gain(signal, price) / entryOf(signal)) * 100, 4);
