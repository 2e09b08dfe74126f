import { useChanges } from "~/core/use-changes";
import type { TradeJournalEntry } from "../trade-journal";
import type { Reflection } from "./reflection";

/** What the editor shows. */
export interface ReflectionTexts {
  execution_status: string;
  mistake_category: string;
  lessons_learned: string;
}

/**
 * A reflection that is being written, and the part of it that is sent: only the changed fields, where an emptied one
 * clears the stored text.
 */
export function useReflectionDraft(trade: TradeJournalEntry) {
  const { changes, values, change, settle } = useChanges<ReflectionTexts>({
    execution_status: trade.execution_status || "manual",
    mistake_category: trade.mistake_category ?? "",
    lessons_learned: trade.lessons_learned ?? "",
  });
  const sent = Object.entries(changes).map(([field, text]) => [field, text || null]);
  const reflection: Reflection = {
    // The first reflection also stores the status that the editor shows, even if the user hasn't touched it.
    ...(!trade.execution_status && { execution_status: values.execution_status }),
    ...Object.fromEntries(sent),
  };
  return { texts: values, reflection, change, settle: () => settle(changes) };
}
