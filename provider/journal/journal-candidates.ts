import type { TradeJournalEntry } from "~/journal/trade-journal";

const most = 50;

/** The first of the closed signals that the journal doesn't hold yet. */
export function journalCandidates<Signal extends { id: string }>(
  closed: readonly Signal[],
  entries: readonly Pick<TradeJournalEntry, "signal_id">[],
): Signal[] {
  const journaled = new Set(entries.map(({ signal_id }) => signal_id));
  return closed.filter(({ id }) => !journaled.has(id)).slice(0, most);
}
