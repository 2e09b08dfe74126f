import { useId, useState } from "react";
import type { TablesInsert } from "~/core/backend/database.gen";
import { handInOnce } from "~/core/backend/stored-once";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";

const shortestReason = 10;

interface RefundRequestControlProps {
  userId: string;
  tier: SubscriptionTier;
  tierName: string;
}

/** Asks for money back. Which payment it is about, and how much it was, the backend looks up by itself. */
export function RefundRequestControl({ userId, tier, tierName }: RefundRequestControlProps) {
  const [isOpen, setOpen] = useState(false);
  const [reason, setReason] = useState("");
  const [address, setAddress] = useState("");
  const fields = useId();
  const request = useSingleMutation({
    mutationKey: ["refund_requests", userId],
    // Each request can be paid.
    mutationFn: (row: TablesInsert<"refund_requests">) => handInOnce("refund_requests", row),
    onSuccess: () => {
      setOpen(false);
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
  const submit = () => {
    if (isTooShort) return say("error", "Please give us at least a brief reason (10+ characters).");
    request.mutate({
      user_id: userId,
      subscription_tier: tier,
      reason: reason.trim(),
      payout_address: address.trim() || null,
      status: "pending",
    });
  };

  if (!isOpen) {
    return (
      <Button variant="link" className="px-0" onClick={() => setOpen(true)}>
        Request a refund (7-day guarantee)
      </Button>
    );
  }
  return (
    <form
      className="flex w-full flex-col gap-3 rounded-md border p-3"
      onSubmit={(event) => {
        event.preventDefault();
        submit();
      }}
    >
      <p className="text-xs text-muted-foreground">
        Within 7 days of payment we'll refund your {tierName} subscription. Refunds are processed manually within 1–2
        business days.
      </p>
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
