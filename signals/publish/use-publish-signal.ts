import { logActivation } from "~/core/analytics";
import { getBackendClient } from "~/core/backend/client";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { newSignalRow } from "./new-signal-row";
import type { SignalFormValues } from "./signal-form-schema";

export async function publishSignal(form: SignalFormValues, providerId: string): Promise<void> {
  const { error } = await getBackendClient().from("signals").insert(newSignalRow(form, providerId));
  if (error) throw new Error(error.message || error.details || error.hint || JSON.stringify(error));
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
    onSuccess: (_, form) => {
      logActivation("signal_created", { asset: form.asset });
      if (form.stop_loss) logActivation("stop_loss_set");
      if (form.take_profit_1) logActivation("take_profit_set");
      onPublished();
    },
    onError: (error) => console.error("Error creating signal:", error),
  });
}
