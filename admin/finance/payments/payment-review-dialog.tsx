/*
 * Asks staff to confirm or reject one payment and carries out the answer. `PaymentReview` decides
 * whether the question is still open, by comparing the payment in the request with the current
 * rows; the inner dialog holds the mutation and picks the function for the kind of payment.
 * Success closes the dialog, while a failure leaves it open for another try.
 */
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { type Payment, PaymentFacts } from "../payment-facts";
import { type PaymentReviewRequest, reviewCryptoPayment, reviewProviderSubscriptionPayment } from "./payment-review";

/**
 * Keyed by the action of the request and spread into the dialog as its props.
 */
const words = {
  confirm: {
    title: "Confirm Payment",
    text: "This will confirm the payment and activate the subscription. The user will receive a confirmation email.",
    confirm: "Confirm & Send Email",
    busy: "Confirming...",
    tone: "plain",
  },
  reject: {
    title: "Reject Payment",
    text: "This will reject the payment. The user will be notified via email and can resubmit with corrected information.",
    confirm: "Reject & Notify User",
    busy: "Rejecting...",
    tone: "danger",
  },
} as const;

/**
 * Offered only when a payment to a provider is rejected, the one case in which a reason is stored.
 */
const reasonField = {
  label: "Rejection Reason (shown to user)",
  placeholder: "e.g., Transaction hash not found on blockchain. Please verify and resubmit.",
  hint: "This message will be included in the email sent to the user.",
};

interface PaymentReviewProps {
  request: PaymentReviewRequest | undefined;
  /** The rows of the list behind the question, which closes once a colleague has decided about its payment. */
  rows: Payment[] | undefined;
  onClose: () => void;
}

export function PaymentReview({ request, rows, onClose }: PaymentReviewProps) {
  if (!request) return null;
  const { id, status } = request.payment;
  // True once the list shows the same payment with another status, say "confirmed" where the
  // request still has "pending". Rows that aren't loaded, or that lack the payment, prove nothing,
  // and the question stays.
  const isAnswered = rows?.some((row) => row.id === id && row.status !== status);
  // The key gives each payment a dialog of its own, so a typed reason or a running mutation isn't
  // carried over to the next one.
  return isAnswered ? null : <PaymentReviewDialog key={id} request={request} onClose={onClose} />;
}

function PaymentReviewDialog({
  request,
  onClose,
}: Pick<PaymentReviewProps, "onClose"> & { request: PaymentReviewRequest }) {
  const { kind, payment, action } = request;
  const isForProvider = kind === "provider";
  const review = useSingleMutation({
    mutationKey: ["payment-review", payment.id],
    // The crypto path drops the reason, having no field for it. The provider path passes on
    // whatever the dialog gives, and the review function ignores it on a confirmation.
    mutationFn: (reason: string) =>
      isForProvider ? reviewProviderSubscriptionPayment(request, reason) : reviewCryptoPayment(request),
    meta: {
      changes: [isForProvider ? "provider_subscription_payments" : "crypto_payments"],
      failed: isForProvider ? "Failed to update provider payment" : "Failed to update payment",
    },
  });
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      {...words[action]}
      note={isForProvider && action === "reject" ? reasonField : undefined}
      isBusy={review.isPending}
      // Passed to `mutate`, which calls it only while this dialog is open: another payment's may have taken its place.
      onConfirm={(reason) => review.mutate(reason, { onSuccess: onClose })}
    >
      <PaymentFacts payment={payment} />
    </ConfirmDialog>
  );
}
