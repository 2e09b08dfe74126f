/*
 * Asks staff to confirm a decision about a payout, stores it and then has a mail sent to the
 * provider. The action picks the wording, the mail type and, in `updatePayoutStatus`, the new
 * status. The mail follows only once the status is stored, and its failure doesn't undo the
 * decision. After a failed update the dialog stays open, so staff can try again.
 */
import { AskedAbout } from "~/admin/asked-about";
import { Detail } from "~/admin/detail";
import { nameOf } from "~/admin/people-of";
import { callFunction } from "~/core/backend/call-function";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { shortPrice } from "~/ui/format/prices";
import { type PayoutAction, type PayoutQuestion, updatePayoutStatus } from "./payout-requests";

/**
 * `text` is a function in each entry, so the dialog can call it with the amount whatever the
 * action; the one for rejecting ignores it. `as const` keeps each `tone` a literal type instead of
 * a plain string.
 */
const words = {
  approve: {
    title: "Approve & Initiate Payout",
    text: (amount: string) =>
      `This will approve the payout of ${amount} and notify the provider that processing has begun.`,
    confirm: "Approve & Initiate",
    busy: "Approving...",
    tone: "plain",
    done: "Payout request approved successfully",
  },
  complete: {
    title: "Mark Payout as Completed",
    text: (amount: string) =>
      `This will mark the payout of ${amount} as completed. Only do this after funds have been sent.`,
    confirm: "Mark Complete",
    busy: "Completing...",
    tone: "plain",
    done: "Payout marked as completed",
  },
  reject: {
    title: "Reject Payout",
    text: () => "This will reject the payout request. The provider will be notified.",
    confirm: "Reject",
    busy: "Rejecting...",
    tone: "danger",
    done: "Payout request rejected successfully",
  },
} as const;

/**
 * `Record` makes the compiler ask for a mail type as soon as another action is added.
 */
const mailTypes: Record<PayoutAction, string> = {
  approve: "provider_payout_initiated",
  complete: "provider_payout_completed",
  reject: "provider_payout_failed",
};

/**
 * Staff needn't hear of a mail that couldn't be sent: the provider also finds the decision among the notices and the
 * earnings.
 */
const sendMail = ({ payout, action }: PayoutQuestion) =>
  callFunction("send-subscription-email", { emailType: mailTypes[action], payoutId: payout.id }).catch((error) =>
    console.error("Failed to send payout email:", error),
  );

interface PayoutDialogProps {
  question: PayoutQuestion;
  onClose: () => void;
}

/**
 * The wallet address and the provider's note appear for approving and completing, where coins are
 * about to be sent or have been. A rejection sends none and leaves them out.
 */
export function PayoutDialog({ question, onClose }: PayoutDialogProps) {
  const { payout, action } = question;
  // `text` still needs the amount and `done` belongs to the mutation. What remains, the title, the
  // button's words and the tone, is spread onto the dialog as props.
  const { text, done, ...said } = words[action];
  const update = useSingleMutation({
    mutationKey: ["payout_requests", payout.id],
    mutationFn: () => updatePayoutStatus(question),
    // `void` drops the promise, since a returned one would be awaited and keep the dialog busy
    // until the mail is sent. As an option of the mutation, not of `mutate`, this also runs when
    // the dialog has been closed in the meantime.
    onSuccess: () => void sendMail(question),
    meta: { changes: ["payout_requests"], done, failed: "Failed to update payout request", reason: "below" },
  });
  const amount = `$${shortPrice(payout.amount)}`;
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      {...said}
      text={text(amount)}
      isBusy={update.isPending}
      // Passed to `mutate`, which calls it only while this dialog is open: another payout's may have taken its place.
      onConfirm={() => update.mutate(undefined, { onSuccess: onClose })}
    >
      <AskedAbout facts={[nameOf(payout.profiles, "Unknown"), `${amount} ${payout.crypto_type}`]} />
      {action !== "reject" && (
        <dl className="grid gap-3">
          <Detail name="Wallet Address">
            <span className="font-mono">{payout.wallet_address}</span>
          </Detail>
          {payout.notes && <Detail name="Note from the provider">{payout.notes}</Detail>}
        </dl>
      )}
    </ConfirmDialog>
  );
}
