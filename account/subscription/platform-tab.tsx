/*
 * Lists the platform's plans as cards once the user's membership is known. `QueryView` takes the
 * membership query and shows placeholders, a failure title or the cards. The selection lives with
 * the parent: a press on a card goes up as the plan's name and comes back as `chosen`, which marks
 * the matching card.
 */
import { platformPlans } from "~/account/platform-plans";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { useMembership } from "./membership";
import { PlatformPlanCard } from "./platform-plan-card";
import { TabHeading } from "./tab-heading";

interface PlatformTabProps {
  membership: ReturnType<typeof useMembership>;
  /** The plan that is selected in the payment tab. */
  chosen: string | null;
  /**
   * Gets `plan.name`, not the tier, since `chosen` is compared with the name as well.
   */
  onChoose: (plan: string) => void;
  /**
   * Gets the same name. The parent has to select the plan itself here, as the card calls just this
   * one callback for its pay button.
   */
  onPay: (plan: string) => void;
}

export const PlatformTab = ({ membership, chosen, onChoose, onPay }: PlatformTabProps) => (
  <>
    <TabHeading
      title="Premium Analytics"
      text="Upgrade for advanced analytics, copy trading, and portfolio tracking. You copy by hand: no trade is placed for you."
      free="Discovery is free"
      note="browse all providers and signals without any platform fee"
    />
    <QueryView
      query={membership}
      loading={
        <div role="status" aria-label="Loading plans" className={grid}>
          {platformPlans.map(({ name }) => (
            <Skeleton key={name} className="h-80" />
          ))}
        </div>
      }
      failed={{ title: "Couldn't check your membership" }}
    >
      {({ currentTier }) => (
        <ul className={grid}>
          {platformPlans.map((plan) => (
            <li key={plan.name} className="flex">
              <PlatformPlanCard
                plan={plan}
                currentTier={currentTier}
                isChosen={plan.name === chosen}
                onChoose={() => onChoose(plan.name)}
                onPay={() => onPay(plan.name)}
              />
            </li>
          ))}
        </ul>
      )}
    </QueryView>
  </>
);

/**
 * Shared by the placeholders and the real list, so that the cards appear where their placeholders
 * stood. It may stand below the component because it is read at rendering, after the module has
 * run.
 */
const grid = "grid gap-4 sm:grid-cols-2 lg:grid-cols-3";
