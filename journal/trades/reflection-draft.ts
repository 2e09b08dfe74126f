import { useState } from "react";
import type { TradeJournalEntry } from "../trade-journal";
import type { Reflection } from "./reflection";

/** What the editor shows. */
export interface ReflectionTexts {
  execution_status: string;
  mistake_category: string;
  lessons_learned: string;
}

/**
 * A reflection that is being written, and what of it is sent. It begins with the trade as it was then, which may be
 * older than the stored one: only what was typed goes out, and an emptied text takes the stored one away.
 */
export function useReflectionDraft(trade: TradeJournalEntry) {
  const [first] = useState(trade);
  const [{ execution_status: chosen, ...typed }, setChanges] = useState<Partial<ReflectionTexts>>({});
  const execution_status = chosen ?? (first.execution_status || "manual");
  const texts: ReflectionTexts = {
    execution_status,
    mistake_category: first.mistake_category ?? "",
    lessons_learned: first.lessons_learned ?? "",
    ...typed,
  };
  const sent = Object.entries(typed).map(([field, text]) => [field, text || null]);
  const reflection: Reflection = { execution_status, ...Object.fromEntries(sent) };
  const change = (changes: Partial<ReflectionTexts>) => setChanges((earlier) => ({ ...earlier, ...changes }));
  return { texts, reflection, change };
}
