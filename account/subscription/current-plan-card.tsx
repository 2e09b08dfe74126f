/*
 * Shows which plan the user has, whether it still runs, and what can be done about it. The parent
 * passes in the membership query; QueryView deals with loading and failure and hands the loaded
 * plan on to Plan. There the tier and the expiry choose the badge, the text and the controls.
 */
import { Crown } from "lucide-react";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { tierBenefits } from "~/core/entitlements/tier-benefits";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { fullDay } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { useLostFocus } from "~/ui/use-lost-focus";
import { CancelSubscriptionControl } from "./cancel-subscription-control";
import type { Membership, useMembership } from "./membership";
import { RefundRequestControl } from "./refund-request-control";

/**
 * Must hold a sentence for every tier, or it won't compile. They are shown only while a plan runs;
 * an ended one gets a text with its name instead.
 */
const sentences: Record<SubscriptionTier, string> = {
  elite: "Everything in Pro, with an account manager, API access and early access to new providers.",
  pro: "Full execution tools: Rid Ariror Uziv, risk control, portfolio tracking.",
  trader: "Enhanced consumption: priority alerts, actionable feed, advanced filtering.",
  free: "Browse all providers and signals without platform fees.",
};

interface CurrentPlanCardProps {
  userId: string;
  /**
   * The whole query and not just its data, since QueryView also shows its loading and its failure.
   */
  membership: ReturnType<typeof useMembership>;
  onUpgrade: () => void;
}

export function CurrentPlanCard({ userId, membership, onUpgrade }: CurrentPlanCardProps) {
  // When the plan ends, the control to cancel it disappears, perhaps while it has the focus. The
  // card is handed to the hook with the expiry, and its tabIndex of -1 lets a script focus it
  // without making it a stop for the Tab key.
  const card = useLostFocus<HTMLDivElement>(membership.data?.isExpired);
  return (
    <Card ref={card} tabIndex={-1} role="region" aria-label="Current Plan" className="outline-hidden">
      <CardHeader className="h-12 flex-row items-center gap-2">
        <Crown aria-hidden className="size-4 text-primary" />
        <CardTitle>Current Plan</CardTitle>
      </CardHeader>
      <CardContent className="flex flex-col items-start gap-3">
        <QueryView
          query={membership}
          loading={<Skeleton role="status" aria-label="Loading current plan" className="h-28 w-full" />}
          failed={{ title: "Couldn't load your plan", className: "w-full" }}
        >
          {(plan) => <Plan {...plan} userId={userId} onUpgrade={onUpgrade} />}
        </QueryView>
      </CardContent>
    </Card>
  );
}

interface PlanProps extends Membership {
  userId: string;
  onUpgrade: () => void;
}

/**
 * A running pro plan shows "Active", the day until which it is paid if that is known, its
 * sentence, and the controls to cancel and to ask for a refund. Once it has ended, it shows
 * "Ended" and a button to the plans; cancelling is gone, but the refund control stays. The free
 * tier gets neither control, only the upgrade button.
 */
function Plan({ tier, isExpired, paidUntil, userId, onUpgrade }: PlanProps) {
  const { name } = tierBenefits[tier];
  return (
    <>
      <p className="flex items-center gap-2 text-lg font-bold text-foreground">
        {name} Plan
        {isExpired ? <Badge variant="muted">Ended</Badge> : <Badge variant="success">Active</Badge>}
      </p>
      {paidUntil && !isExpired && <p className="text-sm text-foreground">Paid until {fullDay(paidUntil)}</p>}
      <p className="text-xs text-muted-foreground">
        {isExpired
          ? `Your ${name} plan has ended, and its features are locked. You can buy it again at any time.`
          : sentences[tier]}
      </p>
      {isExpired && (
        <Button size="lg" className="w-full" onClick={onUpgrade}>
          See plans
        </Button>
      )}
      {tier === "free" ? (
        <Button size="lg" className="w-full" onClick={onUpgrade}>
          Upgrade for Premium Analytics
        </Button>
      ) : (
        <>
          {!isExpired && <CancelSubscriptionControl userId={userId} tierName={name} />}
          <RefundRequestControl userId={userId} tier={tier} tierName={name} />
        </>
      )}
    </>
  );
}
