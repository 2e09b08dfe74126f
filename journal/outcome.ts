import type { SignalResult } from "~/signals/signal";
import type { TradeJournalEntry } from "./trade-journal";

export type JournalOutcomeFilter = "all" | "win" | "loss";

/**
 * How a trade has ended. Where its profit isn't known, the result that the provider gave counts; null where there is
 * neither.
 */
export function outcomeOf({ result, pnl }: Pick<TradeJournalEntry, "result" | "pnl">): SignalResult | null {
  if (pnl === null) return result;
  return pnl > 0 ? "win" : pnl < 0 ? "loss" : "break_even";
}

/** A trade that neither won nor lost has the colour of a loss. */
export const outcomeColor = (trade: Pick<TradeJournalEntry, "result" | "pnl">): string =>
  outcomeOf(trade) === "win" ? "text-buy" : "text-sell";

export function withOutcome(closed: TradeJournalEntry[], outcome: JournalOutcomeFilter): TradeJournalEntry[] {
  return outcome === "all" ? closed : closed.filter((trade) => outcomeOf(trade) === outcome);
}
