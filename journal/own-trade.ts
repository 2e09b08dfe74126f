import type { Tables } from "~/core/backend/database.gen";
import { resultAt, runningProfit } from "~/signals/profit";

type Copy = Pick<Tables<"copied_signals">, "entry_price">;
type Tracked = Pick<Tables<"signals">, "direction" | "fill_price"> &
  Partial<Pick<Tables<"signals">, "exit_price" | "pnl_percentage" | "result">>;

/**
 * A tracked signal as its user trades it. Somebody who began to track it while its trade ran has an entry price of
 * their own, and their result counts from there, as it does in the journal.
 */
export function ownTrade<Signal extends Tracked>(signal: Signal, { entry_price: paid }: Copy): Signal {
  if (paid === null) return signal;
  const { direction, exit_price: exit } = signal;
  return {
    ...signal,
    fill_price: paid,
    pnl_percentage: exit ? runningProfit(direction, paid, exit) : null,
    result: exit ? resultAt(direction, paid, exit) : null,
  };
}

interface WithCopies {
  /** Those of the user. */
  copied_signals: Copy[];
}

/** The same for signals that were read with their copies. */
export const ownTrades = <Signal extends Tracked & WithCopies>(signals: Signal[]): Signal[] =>
  signals.map((signal) => signal.copied_signals.reduce(ownTrade, signal));

/** Whether the entry is the user's own, which pages then say. */
export const hasOwnEntry = ({ copied_signals: copies }: WithCopies): boolean =>
  copies.some(({ entry_price }) => entry_price !== null);
