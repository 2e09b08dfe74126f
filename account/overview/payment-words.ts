import type { CryptoPayment } from "~/account/crypto-payments";
import { paidTier } from "~/account/plan-term";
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

/** What becomes of a payment, in a sentence; of a rejected one with the reason that staff gave. */
export function paymentStatusNote(status: string, reason?: string | null): string | null {
  if (status === "pending") return "Your payment is being reviewed by our team. This usually takes 1-24 hours.";
  if (status === "confirmed") return "Payment confirmed. Your subscription is active.";
  return status === "rejected" ? `Payment could not be verified. ${reason?.trim() || "Please contact support."}` : null;
}

/** The payment, among the newest ones that were not given back, to which the user owes the plan that runs now. */
export const runningPayment = <Payment extends Pick<CryptoPayment, "plan" | "paid_until">>(
  payments: Payment[],
  currentTier: string | undefined,
): Payment | undefined =>
  payments
    .filter(({ plan, paid_until }) => paid_until && paidTier(plan) === currentTier)
    .sort((one, other) => Date.parse(other.paid_until ?? "") - Date.parse(one.paid_until ?? ""))[0];
