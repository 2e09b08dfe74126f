import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";

interface Retried {
  /** The identifier of the payment, or of its row in the ledger where it isn't a crypto payment. */
  id: string;
  /** The page where staff then decide about it, if they do. */
  place?: "Crypto Payments" | "Transactions";
}

/** Puts a failed payment back among those that wait for a decision. */
export const useRetryPayment = ({ id, place }: Retried) =>
  useSingleMutation({
    mutationKey: ["retry-payment", id],
    mutationFn: async () => {
      const client = getBackendClient();
      await unlessDone<unknown>(rowsOf(client.rpc("retry_payment", { _payment_id: id })), () =>
        oneOrNone(
          client
            .from("payment_transactions")
            .select("id")
            .eq(place === "Crypto Payments" ? "payment_id" : "id", id)
            .eq("status", "pending")
            .maybeSingle(),
        ),
      );
      say("success", "Payment retry initiated", {
        description: place && `It waits for a decision in ${place} again.`,
      });
    },
    meta: {
      changes: ["crypto_payments", "provider_subscription_payments", "payment_transactions", "notifications"],
      failed: "Retry failed",
      reason: "below",
    },
  });
