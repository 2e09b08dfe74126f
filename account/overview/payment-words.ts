import type { CryptoPayment } from "~/account/crypto-payments";
import { coinPrice, cryptoCoinLabels, platformPlans } from "~/account/platform-plans";
import { dollars } from "~/ui/format/money";

type Paid = Pick<CryptoPayment, "plan" | "amount" | "crypto_type">;

const isTip = ({ plan }: Pick<Paid, "plan">) => plan.startsWith("stream_tip_");

export const paymentName = (payment: Paid): string => (isTip(payment) ? "Stream tip" : `${payment.plan} Plan`);

/** Plans are paid in the coin's own unit, tips are stated in dollars. */
export function paymentAmount(payment: Paid): string {
  const { amount, crypto_type: coin } = payment;
  const label = cryptoCoinLabels[coin] ?? coin;
  if (isTip(payment)) return dollars(amount);
  const plan = platformPlans.find(({ name }) => name === payment.plan);
  // A number has lost the last zero of "0.00060".
  return plan && Number(plan.cryptoPrice[coin]) === amount ? coinPrice(plan, coin) : `${amount} ${label}`;
}

/** What becomes of a payment, in a sentence. */
export function paymentStatusNote(status: string): string | null {
  if (status === "pending") return "Your payment is being reviewed by our team. This usually takes 1-24 hours.";
  if (status === "confirmed") return "Payment confirmed. Your subscription is active.";
  return status === "rejected" ? "Payment could not be verified. Please contact support." : null;
}

/** The payment, among the newest ones, to which the user owes the plan that runs now. */
export const runningPayment = <Payment extends Pick<CryptoPayment, "plan" | "status" | "confirmed_at" | "kept_plan">>(
  payments: Payment[],
  currentTier: string | undefined,
): Payment | undefined =>
  payments
    .filter(({ status, plan, kept_plan }) => status === "confirmed" && !kept_plan && plan.toLowerCase() === currentTier)
    .sort((one, other) => Date.parse(other.confirmed_at ?? "") - Date.parse(one.confirmed_at ?? ""))[0];
