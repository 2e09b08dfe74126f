/*
 * Narrows journal entries by outcome, then by visibility.
 */
import { type JournalOutcomeFilter, withOutcome } from "~/journal/outcome";
import type { TradeJournalEntry } from "~/journal/trade-journal";

export interface JournalFilters {
  outcome: JournalOutcomeFilter;
  visibility: "all" | "public" | "private";
}

/**
 * For "private" the right side is false, so entries with `is_public` false pass.
 */
export const filterEntries = (entries: TradeJournalEntry[], { outcome, visibility }: JournalFilters) =>
  withOutcome(entries, outcome).filter(
    (entry) => visibility === "all" || entry.is_public === (visibility === "public"),
  );
