/*
 * Shows one refund request in a dialog and takes it through its two steps, a decision and then a
 * payout. A pending request offers reject and approve, which go to `reviewRefundRequest` with the
 * typed note; an approved one offers "Mark as paid", which goes to `markRefundPaid` with the note
 * and the hash of a transfer made by hand. In any other status just the Close button is left. The
 * dialog is rendered as always open, so it disappears only when its parent stops rendering it
 * after `onClose`.
 */
import { BadgeCheck, TriangleAlert } from "lucide-react";
import { useState } from "react";
import { ApproveButton, RejectButton } from "~/admin/decision-buttons";
import { Detail } from "~/admin/detail";
import { nameOf } from "~/admin/people-of";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { Alert, AlertDescription } from "~/ui/alert";
import { Button } from "~/ui/button";
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  focusPanel,
} from "~/ui/dialog";
import { formFieldStyle } from "~/ui/field-style";
import { LabelledControl } from "~/ui/form/labelled-control";
import { LabelledText } from "~/ui/form/labelled-text";
import { exactTime, fullDay } from "~/ui/format/dates";
import { Input } from "~/ui/input";
import { SubmitButton } from "~/ui/submit-button";
import { markRefundPaid, type RefundRequest, refundAmount, reviewRefundRequest } from "./refund-requests";
import { RefundStatusBadge } from "./refund-status-badge";

/**
 * `isAskedTwice` adds a warning and blocks nothing: both decisions stay available. `onClose` runs
 * when the dialog asks to change its open state, when Close is pressed and after a change has
 * succeeded.
 */
interface RefundReviewDialogProps {
  request: RefundRequest;
  isAskedTwice: boolean;
  onClose: () => void;
}

/** Shows a request and decides about it. Rejected and paid ones can only be read. */
export function RefundReviewDialog({ request, isAskedTwice, onClose }: RefundReviewDialogProps) {
  // Starts from the stored note, or empty when there is none. State is set up once per mount, so a
  // refetch that brings a new `admin_note` doesn't overwrite what is being typed. For the same
  // reason another request needs a fresh mount, which the refunds page brings about with a `key`
  // of the request's id.
  const [note, setNote] = useState(request.admin_note ?? "");
  // Shown and editable only in status "approved". The button stays disabled while the trimmed text
  // is empty, so a hash of nothing but spaces can't be submitted.
  const [hash, setHash] = useState(request.payout_tx_hash ?? "");
  // One mutation serves both buttons, so its `isPending` disables reject and approve together and
  // a second decision can't be clicked while the first is under way.
  const review = useSingleMutation({
    mutationKey: ["refund_requests", request.id],
    mutationFn: (decision: "approved" | "rejected") => reviewRefundRequest(request, decision, note),
    // The message depends on the decision, "Refund approved" or "Refund rejected", so it is made
    // here from the variable of the mutation, where `pay` has one fixed text.
    onSuccess: (_, decision) => say("success", `Refund ${decision}`),
    meta: { changes: ["refund_requests"], failed: "Update failed", reason: "after" },
  });
  const pay = useSingleMutation({
    mutationKey: ["refund_requests", request.id, "paid"],
    // Takes no variable: hash and note come from the state of the latest render. That is why the
    // button calls `mutate` with undefined, to leave room for `closing` as the second argument.
    mutationFn: () => markRefundPaid(request, hash, note),
    meta: { changes: ["refund_requests"], done: "Refund marked as paid", failed: "Update failed" },
  });
  // Passed to `mutate`, which calls it only while this dialog is open: another request's may have taken its place.
  const closing = { onSuccess: onClose };
  const { payment_currency, payment_reference, payout_address, status } = request;
  // "approved" isn't decided yet, since the payout is still to come and the note may be changed
  // until then. Whatever is neither pending nor approved, such as "paid", "rejected" or
  // "cancelled", makes the note read-only and shows the stored one.
  const isDecided = status !== "pending" && status !== "approved";
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent onOpenAutoFocus={focusPanel}>
        <DialogHeader>
          <DialogTitle>Refund request</DialogTitle>
          <DialogDescription>
            Submitted {exactTime(request.created_at)} · <RefundStatusBadge status={status} />
          </DialogDescription>
        </DialogHeader>
        <dl className="grid grid-cols-2 gap-4">
          <Detail name="User">
            {nameOf(request.person, "Unknown")}
            {request.user_id && <span className="block font-mono text-muted-foreground">{request.user_id}</span>}
          </Detail>
          <Detail name="Tier">{request.subscription_tier}</Detail>
          <Detail name="Amount paid">
            {refundAmount(request)}
            {payment_currency && ` (${payment_currency})`}
          </Detail>
          <Detail name="Paid on">{request.payment?.confirmed_at ? fullDay(request.payment.confirmed_at) : "—"}</Detail>
          <Detail name="Tx reference" className="col-span-full">
            <span className="font-mono break-all">{payment_reference || "—"}</span>
          </Detail>
          <Detail name="User's reason" className={boxed}>
            {request.reason}
          </Detail>
          {payout_address && (
            <Detail name="Payout address (provided by user)" className={boxed}>
              <span className="font-mono break-all">{payout_address}</span>
            </Detail>
          )}
        </dl>
        {isAskedTwice && (
          <Alert variant="warning">
            <TriangleAlert aria-hidden className="size-4" />
            <AlertDescription>
              There is another request for this payment, maybe with another address. Once you approve one, the other is
              rejected.
            </AlertDescription>
          </Alert>
        )}
        <LabelledText
          label="Internal note (optional)"
          rows={3}
          placeholder="Why approving/rejecting? Any context for the next admin..."
          readOnly={isDecided}
          // When a colleague has decided while a note was typed here, theirs is shown.
          value={isDecided ? (request.admin_note ?? "") : note}
          onChange={setNote}
        />
        {status === "approved" && (
          <LabelledControl
            label="Payout tx hash (required to mark paid)"
            help="Send the crypto manually first, then paste the tx hash here."
          >
            {(ties) => (
              <Input
                {...ties}
                placeholder="0x… or txid…"
                autoComplete="off"
                autoCapitalize="none"
                spellCheck={false}
                className={`${formFieldStyle} font-mono`}
                value={hash}
                onChange={({ target }) => setHash(target.value)}
              />
            )}
          </LabelledControl>
        )}
        <DialogFooter>
          <Button variant="ghost" size="lg" className="max-sm:h-11 sm:mr-auto" onClick={onClose}>
            Close
          </Button>
          {status === "pending" && (
            <>
              <RejectButton disabled={review.isPending} onClick={() => review.mutate("rejected", closing)} />
              <ApproveButton disabled={review.isPending} onClick={() => review.mutate("approved", closing)} />
            </>
          )}
          {status === "approved" && (
            <SubmitButton
              type="button"
              icon={BadgeCheck}
              size="lg"
              className="max-sm:h-11"
              isBusy={pay.isPending}
              disabled={hash.trim() === ""}
              onClick={() => pay.mutate(undefined, closing)}
            >
              Mark as paid
            </SubmitButton>
          )}
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Spans both columns of the grid and draws a box around the value alone: the `[&>dd]` variants
 * reach a `dd` that is a direct child of the element with these classes, so they depend on the
 * markup of `Detail`.
 */
const boxed = "col-span-full [&>dd]:rounded-md [&>dd]:border [&>dd]:bg-muted/40 [&>dd]:p-3";
