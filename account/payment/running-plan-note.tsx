/*
 * Renders a notice about the plan a member already has, and renders nothing for somebody without a
 * membership or on the free tier. Otherwise opensNothing picks between two alerts: a warning that
 * paying now changes nothing, or an explanation of when the paid month starts and what becomes of
 * the days left.
 */
import { Info, TriangleAlert } from "lucide-react";
import { opensNothing } from "~/account/plan-term";
import type { PlatformPlan } from "~/account/platform-plans";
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
  const isSame = plan.tier === membership.currentTier;
  // With paidUntil null this is null, which JSX leaves out, so the sentence ends after "runs".
  const until = membership.paidUntil && ` until ${fullDay(membership.paidUntil)}`;
  // Takes the plan's name, since the tier is read out of it. Pro paid while Elite runs gets the
  // warning.
  if (opensNothing(plan.name, membership)) {
    return (
      <Alert variant="warning">
        <TriangleAlert aria-hidden className="size-4" />
        <AlertDescription>
          Your {name} plan runs{until}
          {!isSame && `, and ${plan.name} is the lower one`}. Paying for {isSame ? "another month" : "it"} now changes
          nothing: support would return the {plan.price}.
        </AlertDescription>
      </Alert>
    );
  }
  return (
    <Alert>
      <Info aria-hidden className="size-4" />
      <AlertDescription>
        Your {name} plan runs{until}.{" "}
        {isSame
          ? "Paid again, it runs for a month from the moment your payment is verified; the days left are not added."
          : `${plan.name} runs for a month from the moment your payment is verified. If ${name} is paid for longer, it goes on after that.`}
      </AlertDescription>
    </Alert>
  );
}
