/*
 * Joins the cached journal query with the three writes that alter it. Each write goes to the
 * backend first and puts the returned row into the cache on success, so a failure leaves nothing
 * to roll back.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { say } from "~/core/say";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { changeEntry, createEntry, type EntryChange, journalEntries } from "./journal-entries";
import type { NewJournalEntry } from "./journal-row";

/** A provider's journal and what can be written into it. */
export function useProviderJournal(userId: string, providerId: string) {
  const queries = useQueryClient();
  // Its key is also what keep writes to, so reads and writes meet in one cache entry. A known id
  // is replaced in place and a new one goes to the front: saving c into [a, b] gives [c, a, b].
  // With nothing cached the updater returns undefined, which leaves the cache alone.
  const journal = journalEntries(userId, providerId);
  /** Shows at once what the backend has just said about a row. */
  const keep = (saved: TradeJournalEntry) =>
    queries.setQueryData(journal.queryKey, (rows) =>
      rows?.some(({ id }) => id === saved.id)
        ? rows.map((row) => (row.id === saved.id ? saved : row))
        : rows && [saved, ...rows],
    );
  return {
    entries: useQuery(journal),
    updateEntry: useMutation({
      mutationFn: (change: EntryChange) => changeEntry(change),
      onSuccess: keep,
      meta: {
        changes: ["trade_journal"],
        done: "Journal entry updated",
        failed: "Failed to update entry",
        reason: "after",
      },
    }),
    toggleVisibility: useMutation({
      mutationFn: ({ id, isPublic }: { id: string; isPublic: boolean }) => changeEntry({ id, is_public: isPublic }),
      // Announces the result here instead of through a fixed text in meta, because the wording
      // depends on the visibility the backend returned.
      onSuccess(saved) {
        keep(saved);
        say("success", saved.is_public ? "Entry is now public" : "Entry is now private");
      },
      meta: { changes: ["trade_journal"], failed: "Failed to update visibility", reason: "after" },
    }),
    createEntry: useMutation({
      mutationFn: (entry: NewJournalEntry) => createEntry(userId, providerId, entry),
      onSuccess: keep,
      meta: {
        changes: ["trade_journal"],
        done: "Journal entry created",
        failed: "Failed to create entry",
        reason: "after",
      },
    }),
  };
}

export type ProviderJournal = ReturnType<typeof useProviderJournal>;
