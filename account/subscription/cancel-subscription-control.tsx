/*
 * Cancels a paid plan in two steps: a link opens a question, and only the confirming button there
 * sends the change. That change is one update of the user's profile, which sets the expiry and
 * leaves the tier as it is. The mutation's meta names the changed table and holds the messages for
 * both outcomes.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { Button } from "~/ui/button";
import { rightNow } from "~/ui/clock";
import { SubmitButton } from "~/ui/submit-button";

/** Ends the plan by moving its expiry to now. Users may bring their own expiry forward, but never put it off. */
async function endSubscription(userId: string): Promise<void> {
  // One moment serves both columns, so they agree exactly. The text is in UTC, whatever the time
  // zone of the device.
  const now = rightNow().toISOString();
  // Sends nothing yet: a supabase-js query starts only when it is awaited, and by then the filter
  // by user has been added.
  const change = getBackendClient().from("profiles").update({ subscription_expiry: now, updated_at: now });
  // Asks for the updated row back, because an update that matches no row is no error to the
  // database; it would show only as null here.
  await savedRow(change.eq("user_id", userId).select("user_id").maybeSingle(), "Cancellation failed");
}

/** Ends the paid plan at once, after asking. */
export function CancelSubscriptionControl({ userId, tierName }: { userId: string; tierName: string }) {
  const [isAsking, setAsking] = useState(false);
  const cancel = useMutation({
    mutationFn: () => endSubscription(userId),
    // Closes the question only on success; after a failure it stays open for another try.
    onSuccess: () => setAsking(false),
    meta: {
      changes: ["profiles"],
      done: "Subscription cancelled. Paid features will lock on your next refresh.",
      failed: "Cancellation failed",
    },
  });
  if (!isAsking) {
    return (
      <Button variant="link" className="px-0" onClick={() => setAsking(true)}>
        Cancel subscription
      </Button>
    );
  }
  return (
    <div className="w-full rounded-md border border-destructive/40 bg-destructive/5 p-3">
      <p className="text-xs text-foreground">
        Cancel your {tierName} subscription? You'll be downgraded to Free immediately. We don't refund the remaining
        period — keep using your tier until you click cancel.
      </p>
      <div className="mt-3 flex flex-wrap gap-2">
        <SubmitButton
          type="button"
          variant="destructive"
          isBusy={cancel.isPending}
          busyLabel="Cancelling…"
          onClick={() => cancel.mutate()}
        >
          Yes, cancel
        </SubmitButton>
        <Button variant="outline" disabled={cancel.isPending} onClick={() => setAsking(false)}>
          Keep subscription
        </Button>
      </div>
    </div>
  );
}
