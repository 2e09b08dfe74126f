/*
 * Gives a function that stores a report as one row, with the current user as reporter. `kind` is
 * fixed for the hook, while message and reason come with each call.
 */
import { useMutation } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import type { MessageReportReason } from "./report-reasons";

/** Brings a message before the moderators. */
export function useReportMessage(kind: "dm" | "group") {
  const userId = useAuth().user?.id;
  const { mutate } = useMutation({
    mutationFn: async ({ messageId, reason }: { messageId: string; reason: MessageReportReason }) => {
      // Without a user the mutation fails before anything is written.
      if (!userId) throw new Error("Not signed in");
      const row = { reporter_id: userId, message_id: messageId, message_type: kind, reason };
      await rowsOf(getBackendClient().from("message_reports").insert(row));
    },
    meta: {
      changes: ["message_reports"],
      done: "Reported. Moderation will review.",
      failed: "The report couldn't be sent",
    },
  });
  // Unlike `mutateAsync`, `mutate` returns no promise, so callers have no rejection to handle.
  return mutate;
}
