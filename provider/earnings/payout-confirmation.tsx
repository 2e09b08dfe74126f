/*
 * Shows a payout request once more before it is sent: the balance, the draft and what would
 * remain. Confirming runs one mutation, which sends the draft and calls `onSent` when it succeeds.
 * While it runs, Back is disabled and the submit button is marked busy. The draft can't be edited
 * here; for that the user goes back.
 */
import { Check, TriangleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Alert, AlertDescription } from "~/ui/alert";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { DialogFooter } from "~/ui/dialog";
import { SubmitButton } from "~/ui/submit-button";
import { type Balance, plainDollars } from "./earnings";
import { looksLikeWallet, notSubmitted, type PayoutDraft, payoutCoins, submitPayoutRequest } from "./payout-request";

interface PayoutConfirmationProps {
  draft: PayoutDraft;
  balance: Balance;
  /**
   * Not shown here, just passed on with the request.
   */
  minimum: number;
  onBack: () => void;
  /**
   * Called after success alone; a failure leaves this view open.
   */
  onSent: () => void;
}

export function PayoutConfirmation({ draft, balance, minimum, onBack, onSent }: PayoutConfirmationProps) {
  // `available` was rounded after the subtraction, so the lines shown can differ by a cent: 10.006
  // earned and 0.004 paid out read $10.01, -$0.00 and $10.00.
  const { earned, paidOut, available } = balance;
  // For display only: an amount that is missing or not a number counts as 0 in the figures below,
  // while the mutation sends the draft itself.
  const amount = draft.amount || 0;
  const submit = useSingleMutation({
    mutationKey: ["payout-request"],
    // The limits go along as this render knows them, so they are as old as the last read of the
    // balance.
    mutationFn: () => submitPayoutRequest(draft, { minimum, available }),
    onSuccess: onSent,
    meta: {
      // Read again after a refusal, too, which mostly means that these have changed.
      changes: ["payout_requests", "crypto_payments", "providers"],
      done: "Payout request submitted!",
      failed: notSubmitted,
    },
  });
  // The warning about the address doesn't block anything; the request can still be confirmed. The
  // balance after the payout leaves other pending requests out of account: with $100 available and
  // $30 requested it says $70.00, even if another $20 is pending.
  return (
    <>
      <Section title="Earnings Breakdown">
        <Money name="Total Earnings">{plainDollars(earned)}</Money>
        <Money name="Previous Payouts">-{plainDollars(paidOut)}</Money>
        <Money name="Available Balance" isSum className="font-semibold">
          {plainDollars(available)}
        </Money>
      </Section>
      <Section title="Payout Details">
        <Money name="Requested Amount" className="text-base font-bold">
          {plainDollars(amount)}
        </Money>
        <Line name="Crypto Type">
          <Badge variant="outline">{draft.crypto_type}</Badge>
        </Line>
        <Line name="Wallet Address" className="truncate font-mono">
          <span title={draft.wallet_address}>{draft.wallet_address}</span>
        </Line>
        {draft.notes && (
          <Line name="Notes:" className="wrap-anywhere">
            {draft.notes}
          </Line>
        )}
      </Section>
      {!looksLikeWallet(draft.crypto_type, draft.wallet_address) && (
        <Alert role="note" variant="warning">
          <TriangleAlert className="size-4" aria-hidden />
          <AlertDescription>
            This doesn't look like an address for {payoutCoins[draft.crypto_type]}. What is sent to a wrong address is
            lost: please compare it with your wallet.
          </AlertDescription>
        </Alert>
      )}
      <Section>
        <Money name="Balance After Payout" className="font-semibold">
          {plainDollars(available - amount)}
        </Money>
      </Section>
      <DialogFooter>
        <Button
          type="button"
          variant="outline"
          size="lg"
          className="max-sm:h-11"
          disabled={submit.isPending}
          onClick={onBack}
        >
          Back
        </Button>
        <SubmitButton
          type="button"
          size="lg"
          className="max-sm:h-11"
          icon={Check}
          isBusy={submit.isPending}
          onClick={() => submit.mutate()}
        >
          Confirm & Submit
        </SubmitButton>
      </DialogFooter>
    </>
  );
}

/**
 * The children sit in a `dl`, so they should be `Line` or `Money`, which bring the `dt` and `dd`.
 * Without a title there is no heading.
 */
const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <section className="flex flex-col gap-2 rounded-md border bg-card p-3">
    {title && <h3 className="text-xs font-semibold text-foreground">{title}</h3>}
    <dl className="flex flex-col gap-2">{children}</dl>
  </section>
);

interface LineProps {
  name: string;
  /** Whether it is the sum, below a line. */
  isSum?: boolean;
  /**
   * Goes to the value, not to the whole line.
   */
  className?: string;
  children: ReactNode;
}

/**
 * `min-w-0` lets the value become narrower than its text. Without it a long wallet address would
 * push the line wider instead of being truncated.
 */
const Line = ({ name, isSum, className, children }: LineProps) => (
  <div className={cn("flex items-baseline justify-between gap-4 text-xs", isSum && "border-t pt-2")}>
    <dt className="shrink-0 text-muted-foreground">{name}</dt>
    <dd className={cn("min-w-0 text-foreground", className)}>{children}</dd>
  </div>
);

/**
 * The caller's class is taken out and joined with `figure`; a fixed class after the spread would
 * replace it, and the bold amounts would be lost.
 */
const Money = ({ className, ...props }: LineProps) => <Line {...props} className={cn("figure", className)} />;
