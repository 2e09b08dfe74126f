import type { TablesInsert } from "~/core/backend/database.gen";
import type { Signal } from "~/signals/signal";
import { signalEntry } from "~/signals/signal-levels";

export interface NewJournalEntry {
  signal_id: string;
  notes: string;
  lessons_learned: string;
  is_public: boolean;
}

type JournaledSignal = Pick<
  Signal,
  | "asset"
  | "direction"
  | "entry_price"
  | "fill_price"
  | "exit_price"
  | "stop_loss"
  | "take_profit_1"
  | "pnl_percentage"
  | "result"
  | "status"
>;

/** A provider's signal as a trade in the journal. Its `pnl` is in percent, and a follower's in money. */
export const journalRow = (
  signal: JournaledSignal,
  { signal_id, notes, lessons_learned, is_public }: NewJournalEntry,
) =>
  ({
    signal_id,
    asset: signal.asset,
    direction: signal.direction === "buy" ? "long" : "short",
    status: signal.status === "closed" ? "closed" : "open",
    // Never null here, since a signal's levels are only withheld from others.
    entry_price: signalEntry(signal) as number,
    exit_price: signal.exit_price,
    stop_loss: signal.stop_loss,
    take_profit: signal.take_profit_1,
    position_size: 1,
    pnl: signal.pnl_percentage,
    pnl_percentage: signal.pnl_percentage,
    result: signal.result,
    // Undefined fields aren't sent, so that a text that wasn't written leaves its column empty.
    notes: notes || undefined,
    lessons_learned: lessons_learned || undefined,
    is_public,
  }) satisfies Partial<TablesInsert<"trade_journal">>;
