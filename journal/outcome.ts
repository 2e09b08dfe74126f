import type { TradeJournalEntry } from "./trade-journal";

export type JournalOutcomeFilter = "all" | "win" | "loss";

export function withOutcome(closed: TradeJournalEntry[], outcome: JournalOutcomeFilter): TradeJournalEntry[] {
  if (outcome === "all") return closed;
  const way = outcome === "win" ? 1 : -1;
  return closed.filter(({ pnl }) => (pnl ?? 0) * way > 0);
}
