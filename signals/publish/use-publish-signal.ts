/*
 * Stores a checked signal in the signals table and, once that has succeeded, reports to analytics
 * and tells the caller. The form's values are turned into a row on the way, while the follow-up
 * steps work with the values as they were submitted.
 */
import { logActivation } from "~/core/analytics";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { newSignalRow } from "./new-signal-row";
import type { SignalFormValues } from "./signal-form-schema";

export async function publishSignal(form: SignalFormValues, providerId: string): Promise<void> {
  await insertOnce("signals", newSignalRow(form, providerId), { ...form, providerId });
}

export function usePublishSignal(providerId: string, onPublished: () => void) {
  return useSingleMutation({
    mutationKey: ["publish-signal"],
    mutationFn: (form: SignalFormValues) => publishSignal(form, providerId),
    meta: {
      changes: ["signals"],
      done: "Signal published!",
      failed: "Failed to create signal",
    },
    // The second argument holds the values given to mutate, so the analytics don't depend on what
    // the form holds by now. The caller's callback runs last; in PublishForm it empties the form
    // and drops the draft.
    onSuccess: (_, form) => {
      logActivation("signal_created", { asset: form.asset });
      if (form.stop_loss) logActivation("stop_loss_set");
      if (form.take_profit_1) logActivation("take_profit_set");
      onPublished();
    },
    onError: (error) => console.error("Error creating signal:", error),
  });
}
