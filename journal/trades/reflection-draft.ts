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
 * A reflection that is being written, and what of it is sent: only what was changed, and an emptied text takes the stored
 * one away.
 */
export function useReflectionDraft(trade: TradeJournalEntry) {
  const { changes, values, change, settle } = useChanges<ReflectionTexts>({
    execution_status: trade.execution_status || "manual",
    mistake_category: trade.mistake_category ?? "",
    lessons_learned: trade.lessons_learned ?? "",
  });
  const sent = Object.entries(changes).map(([field, text]) => [field, text || null]);
  const reflection: Reflection = {
    // With the first reflection the status that the editor shows holds, though nobody has pressed it.
    ...(!trade.execution_status && { execution_status: values.execution_status }),
    ...Object.fromEntries(sent),
  };
  return { texts: values, reflection, change, settle: () => settle(changes) };
}
