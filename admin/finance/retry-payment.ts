import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";

/** Gives a rejected payment back to those that wait for a decision, from wherever in the books it is seen. */
export const useRetryPayment = (paymentId: string) =>
  useSingleMutation({
    mutationKey: ["retry-payment", paymentId],
    mutationFn: async () => {
      const client = getBackendClient();
      await unlessDone<unknown>(rowsOf(client.rpc("retry_payment", { _payment_id: paymentId })), () =>
        oneOrNone(
          client
            .from("payment_transactions")
            .select("id")
            .eq("payment_id", paymentId)
            .eq("status", "pending")
            .maybeSingle(),
        ),
      );
      say("success", "Payment retry initiated", { description: "It waits for a decision in Crypto Payments again." });
    },
    meta: {
      changes: ["crypto_payments", "provider_subscription_payments", "notifications"],
      failed: "Retry failed",
      reason: "below",
    },
  });
