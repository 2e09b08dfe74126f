import type { SignalResult } from "~/signals/signal";
import type { TradeJournalEntry } from "./trade-journal";

export type JournalOutcomeFilter = "all" | "win" | "loss";

/** A signal's trade ends as the signal did, also where no price says by how much. Null where nobody knows. */
export function outcomeOf({ result, pnl }: Pick<TradeJournalEntry, "result" | "pnl">): SignalResult | null {
  if (result !== null || pnl === null) return result;
  return pnl > 0 ? "win" : pnl < 0 ? "loss" : "break_even";
}

export function withOutcome(closed: TradeJournalEntry[], outcome: JournalOutcomeFilter): TradeJournalEntry[] {
  return outcome === "all" ? closed : closed.filter((trade) => outcomeOf(trade) === outcome);
}
