import type { CryptoPayment } from "~/account/crypto-payments";
import { paidTier } from "~/account/plan-term";
import { coinPrice, cryptoCoinLabels, platformPlans } from "~/account/platform-plans";
import { planPrices } from "~/core/backend/plan-prices.gen";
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
  // The stored number has lost the last zero of "0.00060", which the plan's price still has.
  return plan && Number(plan.cryptoPrice[coin]) === amount ? coinPrice(plan, coin) : `${amount} ${label}`;
}

/** What becomes of a payment, in a sentence; of a rejected one with the reason that staff gave. */
export function paymentStatusNote(status: string, reason?: string | null): string | null {
  if (status === "pending") return "Your payment is being reviewed by our team. This usually takes 1-24 hours.";
  if (status === "confirmed") return "Payment confirmed. Your subscription is active.";
  return status === "rejected" ? `Payment could not be verified. ${reason?.trim() || "Please contact support."}` : null;
}

const termOf = ({ plan, paid_until }: Pick<CryptoPayment, "plan" | "paid_until">) => {
  const tier = paidTier(plan);
  return { price: tier ? planPrices[tier].usd : 0, end: Date.parse(paid_until ?? "") };
};

/**
 * The payments whose plans run now or later, in that order. The dearest plan runs first, and a cheaper one follows only
 * where it was paid for longer.
 */
export const comingTerms = <Payment extends Pick<CryptoPayment, "plan" | "paid_until">>(
  payments: Payment[],
  now: Date,
): Payment[] =>
  payments
    .map((payment) => ({ payment, ...termOf(payment) }))
    .filter(({ end }) => end > now.getTime())
    .sort((one, other) => other.price - one.price || other.end - one.end)
    .filter(({ end }, at, terms) => terms.slice(0, at).every((dearer) => dearer.end < end))
    .map(({ payment }) => payment);
