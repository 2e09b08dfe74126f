import { decide } from "~/admin/decide";
import { callFunction } from "~/core/backend/call-function";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { CryptoPayment } from "../crypto-payments";
import { notify } from "../notices";
import { cryptoReceipt } from "./payment-notices";

interface CryptoDecision {
  payment: CryptoPayment;
  status: "confirmed" | "rejected";
  /** The reason that the payer of a rejected payment reads. */
  notes: string;
}

/**
 * Decides a payment. The rest follows in the database: a confirmation opens the plan or tells the provider of the tip,
 * and the payer is told of a rejection, or when a payment that opened nothing is returned.
 */
export const useSetCryptoPaymentStatus = () =>
  useSingleMutation({
    mutationKey: ["admin-crypto-payments", "decision"],
    mutationFn: async ({ payment, status, notes }: CryptoDecision) => {
      const { id, user_id, transaction_hash } = payment;
      const rejection_reason = (status === "rejected" && notes.trim()) || undefined;
      const { kept_plan } = await decide(
        "crypto_payments",
        { id, status: payment.status, transaction_hash }, // staff have looked up this hash: the payer may name another
        { status, rejection_reason },
      );
      const isTold =
        user_id !== null &&
        (status === "rejected" ||
          kept_plan !== null ||
          (await notify(user_id, cryptoReceipt(payment)).then(
            () => true,
            () => false,
          )));
      say("success", isTold ? "Payment updated and notification sent" : "Payment updated");
    },
    meta: { changes: ["crypto_payments"], failed: "Failed to update payment", reason: "after" },
  });

/** Lets the backend look for the transfers of all payments that wait. */
export const useVerifyCryptoPayments = () =>
  useSingleMutation({
    mutationKey: ["admin-crypto-payments", "verification"],
    mutationFn: () => callFunction<void>("verify-crypto-payment", {}),
    meta: {
      changes: ["crypto_payments"],
      done: "Payment verification triggered",
      failed: "Verification failed - check Binance API configuration",
      reason: "unsaid",
    },
  });
