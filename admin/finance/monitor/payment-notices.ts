/*
 * Words what payers are told after a decision, for ledger transactions and crypto payments alike.
 * Both confirmations go through receipt, so they share title, type and sentence, and the crypto
 * one adds a link. Nothing is sent here: a caller passes the returned notice on.
 */
import { shortPrice } from "~/ui/format/prices";
import { type CryptoPayment, planOf } from "../crypto-payments";
import type { Notice } from "../notices";
import type { PaymentTransaction } from "../payment-transactions";

export type ReviewAction = "approve" | "reject" | "refund";

type Money = Pick<PaymentTransaction, "amount" | "currency">;

/**
 * A null or empty currency reads as USD, so 12.5 without a currency becomes "$12.50 USD".
 */
export const moneyOf = ({ amount, currency }: Money): string => `$${amount.toFixed(2)} ${currency || "USD"}`;

const receipt = (paid: string): Notice => ({
  title: "Payment Receipt",
  message: `Your payment of ${paid} has been confirmed. Thank you for your purchase!`,
  type: "payment_receipt",
});

/** What a payer reads after a decision. Only a rejection has the notes of staff in it. */
export function transactionNotice(action: ReviewAction, transaction: Money, notes: string): Notice {
  if (action === "approve") return receipt(moneyOf(transaction));
  if (action === "reject") {
    return {
      title: "Payment Rejected",
      message: `Your payment was rejected. ${notes.trim() || "Please contact support for assistance."}`,
      type: "payment",
    };
  }
  // Only "refund" is left here. Another action added to ReviewAction would end here too, unless it
  // gets a branch of its own.
  return {
    title: "Payment Refunded",
    message: `Your payment of ${moneyOf(transaction)} has been refunded.`,
    type: "payment_refund",
  };
}

type Paid = Pick<CryptoPayment, "amount" | "crypto_type" | "plan">;

export const cryptoReceipt = (payment: Paid): Notice => ({
  ...receipt(`${shortPrice(payment.amount)} ${payment.crypto_type} for ${planOf(payment)} plan`),
  link: "/my-providers",
});
