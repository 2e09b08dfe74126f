import { useMutation } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

/** The trader's own notes about a trade. Fields that are left out keep their stored values, and null clears them. */
export interface Reflection {
  execution_status?: string;
  mistake_category?: string | null;
  lessons_learned?: string | null;
}

async function saveReflection({ id, reflection }: { id: string; reflection: Reflection }): Promise<void> {
  const change = { ...reflection, updated_at: rightNow().toISOString() };
  const trades = getBackendClient().from("trade_journal").update(change).eq("id", id);
  await savedRow(trades.select("id").maybeSingle(), "This trade can't be changed");
}

export const useReflectionUpdate = () =>
  useMutation({
    mutationFn: saveReflection,
    meta: {
      changes: ["trade_journal"],
      done: "Trade updated",
      failed: "Failed to update trade",
      reason: "unsaid",
    },
  });
