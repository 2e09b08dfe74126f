import { decide } from "~/admin/decide";
import { tellOfDecision } from "~/admin/tell-of-decision";
import { rightNow } from "~/ui/clock";
import type { Payment } from "../payment-facts";

/** A question to staff about a payment, which is kept as they saw it. */
export interface PaymentReviewRequest {
  kind: "platform" | "provider";
  payment: Payment;
  action: "confirm" | "reject";
}

const mailTypes = { confirm: "payment_confirmed", reject: "payment_rejected" };

/**
 * Confirms or rejects a payment. After a confirmation the database opens the plan, or tells the provider of the tip.
 */
export async function reviewCryptoPayment({ payment, action }: PaymentReviewRequest): Promise<void> {
  const { id, status, transaction_hash } = payment;
  const decision = action === "confirm" ? "confirmed" : "rejected";
  await decide("crypto_payments", { id, status, transaction_hash }, { status: decision });
  await tellOfDecision({ emailType: mailTypes[action], paymentId: id }, `Payment ${decision} successfully`);
}

/**
 * Confirms or rejects a payment to a provider. After a confirmation the database opens the subscription. Without a new
 * reason the stored one stays.
 */
export async function reviewProviderSubscriptionPayment(
  { payment, action }: PaymentReviewRequest,
  reason: string,
): Promise<void> {
  const { id, status } = payment;
  const rejectionReason = (action === "reject" && reason) || undefined;
  await decide(
    "provider_subscription_payments",
    { id, status },
    {
      status: action === "confirm" ? "payment_confirmed" : "payment_rejected",
      rejection_reason: rejectionReason,
      updated_at: rightNow().toISOString(),
    },
  );
  await tellOfDecision(
    { emailType: mailTypes[action], paymentId: id, rejectionReason },
    `Provider subscription ${action}ed successfully`,
    "Email sent.",
  );
}
