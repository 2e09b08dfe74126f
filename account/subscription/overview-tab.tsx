/*
 * Lays out the overview: a wide column about providers and signals beside a narrow one about the
 * plan and its payments. It fetches nothing itself but hands `userId` to the cards.
 */
import { FollowedProvidersCard } from "~/account/overview/followed-providers-card";
import { PaymentHistoryCard } from "~/account/overview/payment-history-card";
import { SubscriptionStatsRow } from "~/account/overview/subscription-stats-row";
import { TrackedSignalsCard } from "~/account/overview/tracked-signals-card";
import { CurrentPlanCard } from "./current-plan-card";
import type { useMembership } from "./membership";

interface OverviewTabProps {
  userId: string;
  /**
   * The whole query goes to the plan card, along with its error and `refetch`. The payment history
   * gets just `currentTier`, which is undefined while the plan loads or couldn't be read.
   */
  membership: ReturnType<typeof useMembership>;
  onUpgrade: () => void;
}

export const OverviewTab = ({ userId, membership, onUpgrade }: OverviewTabProps) => (
  <div className="flex flex-col gap-4">
    <SubscriptionStatsRow userId={userId} />
    <div className="grid items-start gap-4 lg:grid-cols-12">
      <div className="flex min-w-0 flex-col gap-4 lg:col-span-8">
        <FollowedProvidersCard userId={userId} />
        <TrackedSignalsCard userId={userId} />
      </div>
      <div className="flex min-w-0 flex-col gap-4 lg:col-span-4">
        <CurrentPlanCard userId={userId} membership={membership} onUpgrade={onUpgrade} />
        <PaymentHistoryCard userId={userId} currentTier={membership.data?.currentTier} />
      </div>
    </div>
  </div>
);
