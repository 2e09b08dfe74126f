/*
 * Builds what a row hands to the mutate of useReminder for a pending payment: the payment's id and
 * a message that states the amount, with a link as well when the payment is a crypto one.
 */
import { shortPrice } from "~/ui/format/prices";
import { type CryptoPayment, planOf } from "../crypto-payments";
import type { PaymentTransaction } from "../payment-transactions";
import { moneyOf } from "./payment-notices";

export const reminderSent = "Payment reminder sent to user";

export const transactionReminder = (transaction: PaymentTransaction) => ({
  id: transaction.id,
  message: `Your payment of ${moneyOf(transaction)} is pending. Please complete or verify your payment.`,
});

export const cryptoReminder = (payment: CryptoPayment) => ({
  id: payment.id,
  message: `Your ${planOf(payment)} subscription payment of ${shortPrice(payment.amount)} ${payment.crypto_type} is still pending. Please complete your payment to activate your subscription.`,
  link: "/my-providers",
});
