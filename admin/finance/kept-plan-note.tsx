/*
 * Warns staff when a crypto payment would open no plan because the payer's present one goes on. It
 * compares the plan paid for with what the payer's profile grants now, and otherwise draws
 * nothing.
 */
import { TriangleAlert } from "lucide-react";
import { opensNothing } from "~/account/plan-term";
import { platformFeatures } from "~/core/entitlements/platform-features";
import { Alert, AlertDescription } from "~/ui/alert";
import { capitalized } from "~/ui/format/capitalized";
import { fullDay } from "~/ui/format/dates";
import type { CryptoPayment } from "./crypto-payments";

/** Tells staff, before they confirm a payment, that it opens nothing: what its payer has goes on. */
export function KeptPlanNote({ payment }: { payment: CryptoPayment }) {
  const { subscriptionTier: tier, expiry: until, isExpired } = platformFeatures(payment.profiles);
  // An expired plan can't go on, so it needs no warning. Without an end date the text leaves out
  // the "until" part.
  if (isExpired || !opensNothing(payment.plan, { currentTier: tier, paidUntil: until })) return null;
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden className="size-4" />
      <AlertDescription>
        {capitalized(tier)} runs{until && ` until ${fullDay(until)}`}, and goes on. Confirming this opens no plan: the
        payment then waits among the refunds.
      </AlertDescription>
    </Alert>
  );
}
