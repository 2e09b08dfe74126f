/*
 * Defines what a broadcast may hold and the mutation that stores it as a row of
 * provider_broadcasts. The message type is derived from the schema, so the two can't disagree.
 */
import { z } from "zod";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";

export const longestTitle = 100;
export const longestMessage = 1000;

/**
 * Texts are trimmed before they are measured: three spaces become an empty text and fail min(1),
 * while 100 letters with a space at each end still pass as a title.
 */
export const broadcast = z.object({
  broadcast_type: z.enum(["trade_update", "announcement", "alert"]),
  title: z.string().trim().min(1).max(longestTitle),
  content: z.string().trim().min(1).max(longestMessage),
});

export type Broadcast = z.output<typeof broadcast>;

/** Hands a message to the backend, which takes it to the provider's audience. */
export const useSendBroadcast = (providerId: string) =>
  useSingleMutation({
    mutationKey: ["send-broadcast"],
    mutationFn: async (message: Broadcast) => {
      // The ids stand after the spread, so a field of the message can't replace them.
      await insertOnce("provider_broadcasts", { ...message, provider_id: providerId, signal_id: null });
    },
    onError: (error) => console.error("Broadcast error:", error),
    meta: {
      changes: ["provider_broadcasts"],
      done: "Broadcast sent to all subscribers!",
      failed: "Failed to send broadcast",
      reason: "unsaid",
    },
  });
