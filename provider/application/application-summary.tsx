/*
 * Condenses the wizard's answers into a list of rows for a last look before sending. It only reads
 * the data, and puts a placeholder such as "Not set" or "?" where an answer is still empty, so it
 * can be drawn at any stage.
 */
import type { ReactNode } from "react";
import { Badge } from "~/ui/badge";
import { typedNumber } from "~/ui/form/typed-number";
import { titleCase } from "~/ui/format/capitalized";
import { shortPrice } from "~/ui/format/prices";
import { tierIcons } from "./tiers";
import type { ProviderWizardData } from "./wizard-data";

/** What was answered, in a few lines. */
export function ApplicationSummary({
  data,
  isMyfxbookEnabled,
}: {
  data: ProviderWizardData;
  /**
   * Decides only whether the verification row appears; the other rows don't depend on it.
   */
  isMyfxbookEnabled: boolean;
}) {
  const { myfxbookValidation: verdict } = data;
  // Null without a verdict, and then the row has no badge. Value and badge are decided separately:
  // a verdict that isn't valid reads "Pending Verification" but can still show its tier.
  const TierIcon = verdict && tierIcons[verdict.tier];
  return (
    <dl className="divide-y rounded-lg border bg-card">
      <Row label="Provider Name" value={data.displayName || "Not set"} badge={data.country || "No country"} />
      <Row
        label="Instruments"
        value={titleCase(data.markets.join(", ")) || "Not set"}
        badge={`${data.yearsExperience || "?"} years`}
      />
      {isMyfxbookEnabled && (
        <Row
          label="Verification"
          value={verdict?.isValid ? "MyFXBook Verified" : "Pending Verification"}
          badge={
            TierIcon && (
              <>
                <TierIcon aria-hidden className="size-3" />
                {verdict.tier.toUpperCase()}
              </>
            )
          }
        />
      )}
      <Row
        label="Strategy"
        value={titleCase(data.strategyType) || "Not set"}
        badge={`DD: ${data.maxDrawdown || "?"}%`}
      />
      <Row
        label="Pricing"
        value={data.isFreeSignal ? "Free" : `$${shortPrice(typedNumber(data.subscriptionPrice) || 0)}/month`}
      />
    </dl>
  );
}

/**
 * The badge comes after the value in the markup but is placed in the second column across both
 * lines, so it sits beside label and value. Without a badge that cell is left out.
 */
const Row = ({ label, value, badge }: { label: string; value: string; badge?: ReactNode }) => (
  <div className="grid grid-cols-[minmax(0,1fr)_auto] items-center gap-x-3 gap-y-0.5 px-4 py-3">
    <dt className="text-xs text-muted-foreground">{label}</dt>
    <dd className="col-start-1 text-sm font-medium wrap-anywhere">{value}</dd>
    {badge && (
      <dd className="col-start-2 row-span-2 row-start-1">
        <Badge variant="outline">{badge}</Badge>
      </dd>
    )}
  </div>
);
