import type { SignalResult } from "~/signals/signal";
import type { TradeJournalEntry } from "./trade-journal";

export type JournalOutcomeFilter = "all" | "win" | "loss";

/** Without a price to count from, a signal's trade has ended as its provider said. Null where nobody knows. */
export function outcomeOf({ result, pnl }: Pick<TradeJournalEntry, "result" | "pnl">): SignalResult | null {
  if (pnl === null) return result;
  return pnl > 0 ? "win" : pnl < 0 ? "loss" : "break_even";
}

/** One that neither won nor lost counts as a loss of nothing. */
export const outcomeColor = (trade: Pick<TradeJournalEntry, "result" | "pnl">): string =>
  outcomeOf(trade) === "win" ? "text-buy" : "text-sell";

export function withOutcome(closed: TradeJournalEntry[], outcome: JournalOutcomeFilter): TradeJournalEntry[] {
  return outcome === "all" ? closed : closed.filter((trade) => outcomeOf(trade) === outcome);
}
