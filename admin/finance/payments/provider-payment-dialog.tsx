/*
 * Shows the facts of one provider payment in a dialog and offers to reject or confirm it while it
 * waits. It stores nothing itself: a click hands the chosen action to the parent, which takes the
 * decision further. Facts that can be missing, such as the wallet address or the payment proof,
 * get a row only when they have a value.
 */
import { ExternalLink } from "lucide-react";
import { ApproveButton, RejectButton } from "~/admin/decision-buttons";
import { Detail } from "~/admin/detail";
import { isWebAddress } from "~/core/web-address";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { capitalized } from "~/ui/format/capitalized";
import { exactTime } from "~/ui/format/dates";
import { amountOf, payerOf } from "../payment-facts";
import { StatedByPayer } from "../stated-by-payer";
import type { PaymentReviewRequest } from "./payment-review";
import { isWaiting, PaymentStatusBadge } from "./payment-status";
import type { ProviderPayment } from "./provider-payments";

interface ProviderPaymentDialogProps {
  /**
   * The row as the list holds it now. When the list is read again, the parent passes the new row,
   * and the status and the buttons follow.
   */
  payment: ProviderPayment;
  /**
   * Gets the action alone, since the parent knows which payment is open.
   */
  onReview: (action: PaymentReviewRequest["action"]) => void;
  onClose: () => void;
}

/**
 * The dialog is open for as long as it is rendered, so the parent closes it by leaving it out.
 * `onOpenChange` can go straight to `onClose`, because closing is the only change that an open
 * dialog reports. `isWaiting` governs both the remark below the wallet address and the footer:
 * with the status "payment_pending" the buttons are there, with "payment_confirmed" they are not.
 */
export function ProviderPaymentDialog({ payment, onReview, onClose }: ProviderPaymentDialogProps) {
  // Each of these is tested before its row is rendered, and null and an empty string both count as
  // missing, so no label stands without content. The proof becomes a link only if `isWebAddress`
  // accepts it; other text is shown as it stands.
  const { wallet_address, transaction_hash, payment_proof_url, rejection_reason, admin_notes, confirmed_at } = payment;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Payment Details</DialogTitle>
          <DialogDescription>Review payment information and transaction details</DialogDescription>
        </DialogHeader>
        <dl className="grid grid-cols-2 gap-4">
          <Detail name="User">{payerOf(payment)}</Detail>
          <Detail name="Provider">{payment.provider?.name || "Unknown"}</Detail>
          <Detail name="Amount">
            <span className="figure">
              {amountOf(payment)} {payment.currency}
            </span>
          </Detail>
          <Detail name="Crypto">{payment.crypto_type}</Detail>
          <Detail name="Plan">{capitalized(payment.plan)}</Detail>
          <Detail name="Status">
            <PaymentStatusBadge status={payment.status} />
          </Detail>
          {wallet_address && (
            <Detail name="Wallet Address" className="col-span-full">
              <span className="font-mono break-all">{wallet_address}</span>
              {isWaiting(payment) && <StatedByPayer />}
            </Detail>
          )}
          {transaction_hash && (
            <Detail name="Transaction Hash" className="col-span-full">
              <span className="font-mono break-all">{transaction_hash}</span>
            </Detail>
          )}
          {payment_proof_url && (
            <Detail name="Payment Proof" className="col-span-full">
              {isWebAddress(payment_proof_url) ? (
                <a
                  href={payment_proof_url}
                  target="_blank"
                  rel="noopener noreferrer"
                  className="reach brand-link inline-flex items-center gap-1"
                >
                  View Payment Proof
                  <ExternalLink aria-hidden className="size-3" />
                </a>
              ) : (
                payment_proof_url
              )}
            </Detail>
          )}
          {rejection_reason && (
            <Detail name="Rejection Reason" className="col-span-full *:text-sell">
              {rejection_reason}
            </Detail>
          )}
          {admin_notes && (
            <Detail name="Admin Notes (Internal)" className="col-span-full">
              <em className="text-muted-foreground">{admin_notes}</em>
            </Detail>
          )}
          <Detail name="Created">{exactTime(payment.created_at)}</Detail>
          {confirmed_at && <Detail name="Confirmed">{exactTime(confirmed_at)}</Detail>}
        </dl>
        {isWaiting(payment) && (
          <DialogFooter className="border-t pt-4">
            <RejectButton onClick={() => onReview("reject")} />
            <ApproveButton onClick={() => onReview("confirm")}>Confirm Payment</ApproveButton>
          </DialogFooter>
        )}
      </DialogContent>
    </Dialog>
  );
}
