import { TriangleAlert } from "lucide-react";
import { Alert, AlertDescription } from "~/ui/alert";
import { rightNow } from "~/ui/clock";
import { capitalized } from "~/ui/format/capitalized";
import { fullDay } from "~/ui/format/dates";
import type { CryptoPayment } from "./crypto-payments";
import { priceOf } from "./subscriptions/platform-memberships";

/** Tells staff, before they confirm a payment, that its payer has a higher plan, which stays. */
export function KeptPlanNote({ payment }: { payment: CryptoPayment }) {
  const { subscription_tier: tier, subscription_expiry: until } = payment.profiles ?? {};
  const isRunning = !until || new Date(until) > rightNow();
  // Payments entered by hand can be for a "PRO annual".
  const paid = /^(trader|pro|elite)\b/i.exec(payment.plan)?.[0].toLowerCase();
  if (!tier || !paid || !isRunning || priceOf(paid) >= priceOf(tier)) return null;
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
