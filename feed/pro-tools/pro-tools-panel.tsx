/*
 * Puts together the tools panel: a header, the strip of signal counts, the risk meter and the
 * table of trade sizes. One entitlement decides about all but the strip, which everyone sees. With
 * it, the header offers the risk settings and the tools are shown plainly; without it, the header
 * offers the upgrade and the same tools are wrapped in a locked overlay. The parts pass nothing to
 * each other: each one reads the signals or settings that it needs through hooks.
 */
import { Gauge } from "lucide-react";
import { useEffect } from "react";
import { logAnalyticsEvent } from "~/core/analytics";
import { planPrices } from "~/core/backend/plan-prices.gen";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ExecutionAssistTable } from "./execution-assist-table";
import { LockedFeatureOverlay } from "./locked-feature-overlay";
import { RiskControlMeter } from "./risk-control-meter";
import { RiskSettingsDialog } from "./risk-settings-dialog";
import { SignalStatusStrip } from "./signal-status-strip";
import { useUnlock } from "./use-unlock";

/** A trader's desk over the actionable feed: what goes on, what it puts at risk, and how much to trade. */
export function ProToolsPanel() {
  // `isPro` alone decides what is open; `tier` only goes along into the analytics event.
  const { hasProTraderMode: isPro, subscriptionTier: tier } = usePlatformFeatures().features;
  const unlock = useUnlock();
  // Runs after the first render and again when either value changes, so a membership that becomes
  // known later logs a second event.
  useEffect(() => logAnalyticsEvent("conversion", "pro_mode_viewed", { isPro, tier }), [isPro, tier]);

  return (
    <Card role="region" aria-label="Pro Tools" className="space-y-3 p-3 sm:p-4">
      <div className="flex flex-wrap items-center gap-2">
        <Gauge className="size-4 text-primary" aria-hidden />
        <h2 className="text-sm font-semibold text-foreground">Pro Tools</h2>
        <Badge variant="premium">PRO</Badge>
        <div className="ml-auto">
          {isPro ? (
            <RiskSettingsDialog />
          ) : (
            <Button variant="premium" onClick={() => unlock("pro_tools_header")}>
              Unlock Rid Ariror Uziv — ${planPrices.pro.usd}/mo
            </Button>
          )}
        </div>
      </div>
      <div className="grid gap-3 lg:grid-cols-[minmax(0,1fr)_20rem]">
        <SignalStatusStrip />
        {isPro ? (
          <RiskControlMeter />
        ) : (
          <LockedFeatureOverlay feature="Risk Control" value="Know your exact exposure before every trade">
            <RiskControlMeter />
          </LockedFeatureOverlay>
        )}
      </div>
      {isPro ? (
        <ExecutionAssistTable />
      ) : (
        <LockedFeatureOverlay feature="Execution Assist" value="Get exact lot sizes for every signal instantly">
          <ExecutionAssistTable />
        </LockedFeatureOverlay>
      )}
    </Card>
  );
}
