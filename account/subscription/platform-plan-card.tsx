/*
 * Draws one plan as a card with its price, benefits and the controls that fit the user's current
 * plan. A card is in one of three states: current, selectable, or neither. The current one has a
 * disabled button, a selectable one can be pressed as a whole or through its pay button, and the
 * rest just inform. The card keeps no state: the parent says what is chosen and hears of presses
 * through the two callbacks.
 */
import { Check } from "lucide-react";
import type { PlatformPlan } from "~/account/platform-plans";
import { BenefitList } from "~/core/entitlements/benefit-list";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

interface PlatformPlanCardProps {
  plan: PlatformPlan;
  /**
   * The plan that holds now, so after a paid plan has ended this is "free" and the ended plan can
   * be selected again.
   */
  currentTier: SubscriptionTier;
  isChosen: boolean;
  /** Selects the plan, which the payment tab then shows. */
  onChoose: () => void;
  /** Selects the plan and opens the payment tab. */
  onPay: () => void;
}

export function PlatformPlanCard({ plan, currentTier, isChosen, onChoose, onPay }: PlatformPlanCardProps) {
  // `icon` is renamed because JSX takes a lower-case tag for an HTML element.
  const { name, icon: Icon, price, period, description, features, popular } = plan;
  // Being current outranks `popular`: a popular plan that the user has gets the green ring and the
  // "Current Plan" badge, not the "Most Popular" one.
  const isCurrent = plan.tier === currentTier;
  // For somebody on a paid plan, the card named "Free" is neither current nor selectable, so it
  // has no button at all.
  const isSelectable = name !== "Free" && !isCurrent;
  return (
    <Card
      className={cn(
        "relative flex w-full flex-col gap-4 p-4 sm:p-5",
        isCurrent ? "ring-2 ring-success/60" : popular && "border-primary/50",
        isSelectable && "transition-colors hover:border-primary/50",
        isSelectable && isChosen && "border-primary bg-linear-to-r from-primary/5 to-primary/5 ring-1 ring-primary",
      )}
    >
      <div className="flex items-center gap-2.5">
        <span aria-hidden className="flex size-8 shrink-0 items-center justify-center rounded-lg brand-tint">
          <Icon className="size-4" />
        </span>
        <h3 className="flex-1 text-sm font-semibold text-foreground">
          {isSelectable ? (
            // The whole card can be pressed, except for the button below, which lies above this one.
            <button
              type="button"
              aria-pressed={isChosen}
              onClick={onChoose}
              className="outline-hidden after:absolute after:inset-0 after:cursor-pointer after:rounded-lg after:ring-ring focus-visible:after:ring-2"
            >
              {name}
            </button>
          ) : (
            name
          )}
        </h3>
        {isCurrent ? (
          <Badge variant="success">Current Plan</Badge>
        ) : (
          popular && <Badge variant="premium">Most Popular</Badge>
        )}
      </div>
      <div>
        <p>
          <span className="figure text-3xl font-bold text-foreground">{price}</span>
          <span className="text-xs text-muted-foreground">{period}</span>
        </p>
        <p className="mt-1 text-xs text-muted-foreground">{description}</p>
      </div>
      <BenefitList benefits={features} className="flex-1 text-foreground" />
      {isCurrent && (
        <Button variant="outline" size="lg" disabled>
          <Check aria-hidden />
          Current Plan
        </Button>
      )}
      {isSelectable && (
        <Button variant={popular ? "default" : "outline"} size="lg" className="relative" onClick={onPay}>
          Select {name}
        </Button>
      )}
    </Card>
  );
}
