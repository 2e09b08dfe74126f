import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";

interface Reminder {
  /** The identifier of the payment, or of its row in the ledger where it isn't a crypto payment. */
  id: string;
  message: string;
  link?: string;
}

/**
 * Reminds payers, one after the other. When a payment isn't due any more its payer isn't reminded, and staff are told
 * so.
 */
export const useReminder = (done: string) =>
  useSingleMutation({
    mutationKey: ["payment-reminder"],
    mutationFn: async ({ id, message, link }: Reminder) => {
      await rowsOf<unknown>(
        getBackendClient().rpc("remind_of_payment", { _payment_id: id, _message: message, _link: link }),
      );
    },
    meta: { changes: ["notifications"], done, failed: "Failed to send reminder", reason: "after" },
  });
