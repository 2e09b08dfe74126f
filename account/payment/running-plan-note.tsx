import { Info, TriangleAlert } from "lucide-react";
import { isBelow, type PlatformPlan } from "~/account/platform-plans";
import type { Membership } from "~/account/subscription/membership";
import { tierBenefits } from "~/core/entitlements/tier-benefits";
import { Alert, AlertDescription } from "~/ui/alert";
import { fullDay } from "~/ui/format/dates";

interface RunningPlanNoteProps {
  plan: PlatformPlan;
  membership: Membership | undefined;
}

/** Says, before anything is sent, what a payment does to the plan that runs. */
export function RunningPlanNote({ plan, membership }: RunningPlanNoteProps) {
  if (!membership || membership.currentTier === "free") return null;
  const { name } = tierBenefits[membership.currentTier];
  const until = membership.paidUntil && ` until ${fullDay(membership.paidUntil)}`;
  if (isBelow(plan, membership.currentTier)) {
    return (
      <Alert variant="warning">
        <TriangleAlert aria-hidden className="size-4" />
        <AlertDescription>
          Your {name} plan runs{until}, and {plan.name} is the lower one. Paying for it now changes nothing: support
          would return the {plan.price}.
        </AlertDescription>
      </Alert>
    );
  }
  return (
    <Alert>
      <Info aria-hidden className="size-4" />
      <AlertDescription>
        Your {name} plan runs{until}. {plan.name} replaces it and runs for a month from the moment your payment is
        verified; the days left are not added.
      </AlertDescription>
    </Alert>
  );
}
