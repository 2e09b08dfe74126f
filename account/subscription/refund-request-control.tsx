/*
 * Offers a link that unfolds into a form for a refund request. Payments and earlier requests are
 * read as two queries, and together they decide which payments can still be chosen. Opening the
 * form selects one of these, the radio buttons can change that, and submitting stores a row with
 * status "pending". A successful request closes and clears the form, while a failed one leaves it
 * open with what was typed.
 */
import { useQuery } from "@tanstack/react-query";
import { useId, useState } from "react";
import { type CryptoPayment, cryptoPayments } from "~/account/crypto-payments";
import { paymentName } from "~/account/overview/payment-words";
import { refundRequests, refundStatus } from "~/account/refund-requests";
import type { TablesInsert } from "~/core/backend/database.gen";
import { handInOnce } from "~/core/backend/stored-once";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { fullDay } from "~/ui/format/dates";
import { dollars } from "~/ui/format/money";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";

/**
 * Counted after trimming: "  too slow  " has 8 characters left and is refused. The message in
 * `submit` spells the number out, so both have to change together.
 */
const shortestReason = 10;

interface RefundRequestControlProps {
  userId: string;
  tier: SubscriptionTier;
  tierName: string;
}

/**
 * Tells payments apart in the radio list. An unknown amount counts as 0, and a payment without a
 * confirmation date shows the day it was created.
 */
const textOf = (payment: CryptoPayment) =>
  `${paymentName(payment)}, ${dollars(payment.amount_usd ?? 0)}, ${fullDay(payment.confirmed_at ?? payment.created_at)}`;

/**
 * Asks for money back for one of the payments that aren't refunded yet. A second request for the same payment can
 * correct the first. The backend looks up how much was paid, and staff see to requests from users who never paid.
 */
export function RefundRequestControl({ userId, tier, tierName }: RefundRequestControlProps) {
  const [isOpen, setOpen] = useState(false);
  const [reason, setReason] = useState("");
  const [address, setAddress] = useState("");
  // Holds the id rather than the payment, so that the choice survives when the query delivers new
  // objects.
  const [chosenId, choose] = useState<string>();
  // Prefix for the ids of the fields and the name of the radio group, which keeps them unique if
  // the control is on a page twice.
  const fields = useId();
  const { data: payments } = useQuery(cryptoPayments(userId));
  const { data: requests } = useQuery(refundRequests(userId));
  // Keeps payments that have `paid_until` and, where that is null, those with `kept_plan`; a
  // payment with neither can't be chosen. While the payments load, the list is empty.
  const paid = payments?.filter(({ paid_until, kept_plan }) => paid_until ?? kept_plan) ?? [];
  // The chosen payment stays in the list even if staff have just granted its refund, or the form would silently go on
  // with another payment.
  const open = paid.filter(
    ({ id }) => id === chosenId || !/^(approved|paid)$/.test(refundStatus(requests ?? [], id) ?? ""),
  );
  // Undefined until the form has been opened, and also for a user without such payments. The
  // request then goes out without a payment.
  const chosen = open.find(({ id }) => id === chosenId);
  const request = useSingleMutation({
    mutationKey: ["refund_requests", userId],
    // Each request can be paid out, so a repeated try mustn't make a second one.
    mutationFn: (row: TablesInsert<"refund_requests">) => handInOnce("refund_requests", row),
    onSuccess: () => {
      setOpen(false);
      // Without this, the payment would stay in `open` by its id even after its refund is granted,
      // and the control couldn't disappear.
      choose(undefined);
      setReason("");
      setAddress("");
    },
    meta: {
      changes: ["refund_requests"],
      done: "Refund request submitted. We'll email you within 1–2 business days.",
      failed: "Submission failed",
    },
  });
  const isTooShort = reason.trim().length < shortestReason;
  const openForm = () => {
    // Runs at each opening and so replaces an earlier choice. With a first payment that has
    // `kept_plan` and a second that hasn't, the second is selected; if all have it, the first is.
    choose((open.find(({ kept_plan }) => !kept_plan) ?? open[0])?.id); // payments with `kept_plan` are refunded anyway
    setOpen(true);
  };
  const submit = () => {
    // Checked here as well as on the button, so that no way of submitting the form gets around the
    // minimum.
    if (isTooShort) return say("error", "Please give us at least a brief reason (10+ characters).");
    // A blank address is stored as null, which the form's label explains as the chain of the
    // original payment.
    request.mutate({
      user_id: userId,
      payment_id: chosen?.id,
      subscription_tier: tier,
      reason: reason.trim(),
      payout_address: address.trim() || null,
      status: "pending",
    });
  };

  // Hides the control when each paid payment has its refund approved or paid out. With no paid
  // payments at all it stays, since such users may ask too. This return has to come after the
  // hooks, which React needs in the same order at each rendering.
  if (paid.length > 0 && open.length === 0) return null;
  if (!isOpen) {
    return (
      <Button variant="link" className="px-0" onClick={openForm}>
        Request a refund (7-day guarantee)
      </Button>
    );
  }
  // The payment list appears just when there is a choice to make: with a single open payment, that
  // one is used without asking.
  return (
    <form
      className="flex w-full flex-col gap-3 rounded-md border p-3"
      onSubmit={(event) => {
        // Keeps the browser from submitting the form itself, which would reload the page and lose
        // the state.
        event.preventDefault();
        submit();
      }}
    >
      <p className="text-xs text-muted-foreground">
        Within 7 days of payment we'll refund your {chosen?.plan ?? tierName} subscription. Refunds are processed
        manually within 1–2 business days.
      </p>
      {chosen && open.length > 1 && (
        <fieldset className="min-w-0">
          <legend className="mb-1.5 text-xs font-medium text-muted-foreground">Which payment?</legend>
          <div className="relative max-h-40 divide-y overflow-y-auto overscroll-contain rounded-md border">
            {open.map((payment) => (
              <label
                key={payment.id}
                className="flex min-h-9 cursor-pointer items-center gap-2 px-3 py-1.5 text-xs text-foreground transition-colors hover:bg-muted/40 has-checked:bg-primary/10 pointer-coarse:min-h-11"
              >
                <input
                  type="radio"
                  name={`${fields}-payment`}
                  checked={payment === chosen}
                  onChange={() => choose(payment.id)}
                  className="size-4 shrink-0 accent-primary"
                />
                {textOf(payment)}
              </label>
            ))}
          </div>
        </fieldset>
      )}
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={`${fields}-reason`}>What went wrong?</Label>
        <Textarea
          id={`${fields}-reason`}
          rows={3}
          maxLength={5000}
          value={reason}
          onChange={({ target }) => setReason(target.value)}
          placeholder="Tell us briefly why you'd like a refund..."
        />
      </div>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={`${fields}-address`}>
          Payout address (optional — same chain as your original payment if blank)
        </Label>
        <Input
          id={`${fields}-address`}
          value={address}
          onChange={({ target }) => setAddress(target.value)}
          placeholder="0x… or BTC/USDT address"
          autoComplete="off"
          autoCapitalize="none"
          spellCheck={false}
          className="font-mono"
        />
      </div>
      <div className="flex flex-wrap gap-2">
        <SubmitButton isBusy={request.isPending} busyLabel="Submitting…" disabled={isTooShort}>
          Submit request
        </SubmitButton>
        <Button type="button" variant="outline" disabled={request.isPending} onClick={() => setOpen(false)}>
          Cancel
        </Button>
      </div>
    </form>
  );
}
