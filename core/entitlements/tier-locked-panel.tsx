import { Lock } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ErrorPanel } from "~/ui/error-panel";
import { BenefitList } from "./benefit-list";
import type { SubscriptionTier } from "./platform-features";
import { tierBenefits } from "./tier-benefits";

interface TierLockedPanelProps {
  /** The lowest tier that opens the page. */
  tier: Exclude<SubscriptionTier, "free">;
  /** What is closed, as the beginning of a sentence: "Portfolio tracking". */
  feature: string;
  /**
   * Set when the membership couldn't be read. The panel then offers another try, and doesn't send paying members to the
   * plans.
   */
  error: unknown;
  onRetry: () => unknown;
}

/** Stands in the place of a page that the user's membership does not open. */
export function TierLockedPanel({ tier, feature, error, onRetry }: TierLockedPanelProps) {
  if (error) return <ErrorPanel title="Couldn't check your membership" error={error} onRetry={onRetry} />;
  const { name, benefits } = tierBenefits[tier];
  return (
    <Card className="mx-auto flex w-full max-w-md flex-col items-center gap-4 p-6 text-center">
      <span aria-hidden className="flex size-10 items-center justify-center rounded-full brand-tint">
        <Lock className="size-4.5" />
      </span>
      <div>
        <h2 className="text-sm font-semibold">
          {feature} is part of {name}
        </h2>
        <p className="mt-1 text-xs text-muted-foreground">This is what the {name} membership gives you:</p>
      </div>
      <BenefitList benefits={benefits} className="w-full rounded-md border bg-muted/40 p-4 text-left" />
      <Button asChild size="lg" className="w-full">
        <LocaleLink to="/pricing">See plans</LocaleLink>
      </Button>
    </Card>
  );
}
