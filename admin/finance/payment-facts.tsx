import { AskedAbout } from "~/admin/asked-about";
import { Detail } from "~/admin/detail";
import { shortPrice } from "~/ui/format/prices";
import { type CryptoPayment, isTip, planOf } from "./crypto-payments";
import { KeptPlanNote } from "./kept-plan-note";
import type { ProviderPayment } from "./payments/provider-payments";
import { TransferClaims } from "./transfer-claims";

export type Payment = CryptoPayment | ProviderPayment;

/** Plans are paid in the coin's own unit, everything else is stated in dollars. */
export const amountOf = (payment: Payment): string => {
  const isInDollars = "provider" in payment || isTip(payment) || payment.crypto_type.startsWith("USD");
  return `${isInDollars ? "$" : ""}${shortPrice(payment.amount)}`;
};

export const payerOf = ({ profiles }: Payment): string => profiles?.full_name || "Unknown";

/** What the payment was for. */
export const purposeOf = (payment: Payment): string =>
  "provider" in payment ? payment.provider?.name || "Unknown" : planOf(payment);

/** Shown in the question before a payment is decided: the facts that staff have to look up. */
export const PaymentFacts = ({ payment }: { payment: Payment }) => (
  <>
    <AskedAbout
      facts={[
        payerOf(payment),
        `${amountOf(payment)} ${payment.crypto_type}`,
        purposeOf(payment),
        "provider" in payment ? payment.plan : null,
      ]}
    />
    <dl>
      <Detail name="Transaction Hash">
        {payment.transaction_hash ? (
          <span className="font-mono">{payment.transaction_hash}</span>
        ) : (
          <span className="text-warning">No transaction hash</span>
        )}
      </Detail>
    </dl>
    {"provider" in payment || <TransferClaims payment={payment} />}
    {"provider" in payment || <KeptPlanNote payment={payment} />}
  </>
);
