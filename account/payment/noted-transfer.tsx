/*
 * Tells the payer that a transfer is on record, shows its hash, and offers to look it up again or
 * to change the hash. Both actions go through the payment flow handed in, so this view keeps no
 * state.
 */
import { Clock } from "lucide-react";
import { paymentStatusNote } from "~/account/overview/payment-words";
import { Button } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { SubmitButton } from "~/ui/submit-button";
import type { Payment } from "./use-payment-flow";

/**
 * Shows a transfer that waits for confirmations or for staff. It mustn't look like a failure, or people would pay
 * again.
 */
export function NotedTransfer({ payment }: { payment: Payment }) {
  // `flow.reason` can be null, as when an earlier payment was found rather than just checked; the
  // general sentence about a pending payment then takes its place. Correcting keeps the typed
  // hash, because "moved" changes only the step. It is disabled during a check, whose answer could
  // otherwise pull the payer back to this view.
  const { flow, tell, isVerifying, verifyPayment } = payment;
  return (
    <>
      <div role="status" className="flex flex-col items-center gap-2 text-center">
        <Clock aria-hidden className="size-10 text-primary" />
        <h2 className="text-base font-semibold text-foreground">Your transfer is noted</h2>
        <p className="text-sm text-foreground">There is nothing more to pay or to send.</p>
        <p className="text-xs text-muted-foreground">{flow.reason ?? paymentStatusNote("pending")}</p>
      </div>
      <p className="rounded-md border bg-muted/40 p-3 font-mono text-xs break-all text-foreground">
        {flow.hash.trim()}
      </p>
      <ButtonRow className="justify-center">
        <SubmitButton
          type="button"
          variant="outline"
          isBusy={isVerifying}
          busyLabel="Verifying on blockchain..."
          onClick={verifyPayment}
        >
          Verify again
        </SubmitButton>
        <Button variant="ghost" disabled={isVerifying} onClick={() => tell({ type: "moved", step: "verify" })}>
          Correct the hash
        </Button>
      </ButtonRow>
    </>
  );
}
