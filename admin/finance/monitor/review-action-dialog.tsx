/*
 * Asks staff to confirm a decision and then carries it out, for ledger transactions and crypto
 * payments. A review holds one or the other, and whether it has a "payment" key decides which
 * mutation runs and which facts are shown. The parent closes the dialog: onDone is called after a
 * success, onCancel when the dialog is dismissed.
 */
import { AskedAbout } from "~/admin/asked-about";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import type { CryptoPayment } from "../crypto-payments";
import { PaymentFacts } from "../payment-facts";
import { type PaymentTransaction, useUpdatePaymentTransaction } from "../payment-transactions";
import { useSetCryptoPaymentStatus } from "./crypto-decisions";
import { type ReviewAction, transactionNotice } from "./payment-notices";
import { amountOf } from "./transaction-columns";

/** What staff are about to decide, of the row whose button they pressed. */
export type Review =
  { action: ReviewAction; transaction: PaymentTransaction } | { action: "approve" | "reject"; payment: CryptoPayment };

/**
 * The keys are the review actions, so the action of a review picks its words. "as const" keeps
 * each tone a literal type instead of a plain string.
 */
const words = {
  approve: {
    title: "Confirm Approval",
    text: "Are you sure you want to approve this payment?",
    confirm: "Approve Payment",
    tone: "plain",
  },
  reject: {
    title: "Confirm Rejection",
    text: "Are you sure you want to reject this payment?",
    confirm: "Reject Payment",
    tone: "danger",
  },
  refund: {
    title: "Confirm Refund",
    text: "Are you sure you want to refund this payment?",
    confirm: "Process Refund",
    tone: "plain",
  },
} as const;

/**
 * The status that the ledger gets for each action. Crypto payments don't use it: theirs becomes
 * "confirmed" or "rejected".
 */
const results = { approve: "success", reject: "failed", refund: "refunded" };

const factsOf = (transaction: PaymentTransaction) => [
  transaction.transaction_id,
  transaction.user_name,
  amountOf(transaction),
];

interface ReviewActionDialogProps {
  review: Review;
  onCancel: () => void;
  onDone: () => void;
}

/** Asks before a payment is decided. When that fails the dialog stays open, with the notes. */
export function ReviewActionDialog({ review, onCancel, onDone }: ReviewActionDialogProps) {
  // Both hooks are called whatever the review holds, because hooks have to run in the same order
  // at each render. A confirmation uses just one of them.
  const crypto = useSetCryptoPaymentStatus();
  const ledger = useUpdatePaymentTransaction();
  function confirmReviewAction(notes: string) {
    // Passed to `mutate`, which calls it only while this dialog is open: another payment's may have taken its place.
    const closing = { onSuccess: onDone };
    if ("payment" in review) {
      const { action, payment } = review;
      crypto.mutate({ payment, status: action === "approve" ? "confirmed" : "rejected", notes }, closing);
    } else {
      const { action, transaction } = review;
      // Besides the new status, the call carries the one that staff had before them, for example
      // "pending" with "success" for an approval. The notice travels in the same call, so nothing
      // is sent from here separately.
      ledger.mutate(
        {
          id: transaction.id,
          shown: transaction.status,
          status: results[action],
          notice: transactionNotice(action, transaction, notes),
        },
        closing,
      );
    }
  }
  return (
    <ConfirmDialog
      open
      onOpenChange={onCancel}
      {...words[review.action]}
      busy="Processing..."
      isBusy={crypto.isPending || ledger.isPending}
      note={{
        label: "Notes (optional)",
        placeholder: "Add any notes about this action...",
        hint: "With a rejection, the payer reads them word for word. Otherwise nobody does.",
      }}
      onConfirm={confirmReviewAction}
    >
      {"payment" in review ? (
        <PaymentFacts payment={review.payment} />
      ) : (
        <AskedAbout facts={factsOf(review.transaction)} />
      )}
    </ConfirmDialog>
  );
}
