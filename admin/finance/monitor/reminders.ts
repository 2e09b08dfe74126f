import { useSingleMutation } from "~/core/query/use-single-mutation";
import { shortPrice } from "~/ui/format/prices";
import { type CryptoPayment, planOf } from "../crypto-payments";
import { notify } from "../notices";
import type { PaymentTransaction } from "../payment-transactions";
import { moneyOf } from "./payment-notices";

interface Reminded {
  user_id: string | null;
}

/** One of its kind is sent at a time. */
const useReminder = <Payment extends Reminded>(kind: string, messageFor: (payment: Payment) => string, link?: string) =>
  useSingleMutation({
    mutationKey: ["payment-reminder", kind],
    mutationFn: async (payment: Payment) => {
      if (!payment.user_id) throw new Error("No user ID found");
      const notice = { title: "Payment Reminder", message: messageFor(payment), type: "payment_reminder", link };
      await notify(payment.user_id, notice);
    },
    meta: {
      changes: ["notifications"],
      done: "Payment reminder sent to user",
      failed: "Failed to send reminder",
      reason: "after",
    },
  });

export const useSendTransactionReminder = () =>
  useReminder(
    "transaction",
    (transaction: PaymentTransaction) =>
      `Your payment of ${moneyOf(transaction)} is pending. Please complete or verify your payment.`,
  );

export const useSendCryptoPaymentReminder = () =>
  useReminder(
    "crypto",
    (payment: CryptoPayment) =>
      `Your ${planOf(payment)} subscription payment of ${shortPrice(payment.amount)} ${payment.crypto_type} is still pending. Please complete your payment to activate your subscription.`,
    "/my-providers",
  );
