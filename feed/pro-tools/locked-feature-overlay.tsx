/*
 * Lays a bar with a name, a benefit and an unlock button over a blurred preview of its children.
 * The children are really rendered, so their hooks run and their content is live, but `inert`
 * keeps them from focus, clicks and screen readers. The bar lies outside the inert part, which is
 * why its button still works.
 */
import { ArrowRight, Lock } from "lucide-react";
import type { ReactNode } from "react";
import { logAnalyticsEvent } from "~/core/analytics";
import { Button } from "~/ui/button";
import { useUnlock } from "./use-unlock";

interface LockedFeatureOverlayProps {
  /**
   * Shown as the heading and also logged, so new wording changes the analytics names as well.
   */
  feature: string;
  /** What it would be good for. */
  value: string;
  children: ReactNode;
}

/** Shows what a membership doesn't open, out of reach, and the way to it. */
export function LockedFeatureOverlay({ feature, value, children }: LockedFeatureOverlayProps) {
  const unlock = useUnlock();
  const press = () => {
    logAnalyticsEvent("conversion", "locked_feature_clicked", { feature });
    // "Risk Control" becomes `locked_panel_risk_control`.
    unlock(`locked_panel_${feature.toLowerCase().replace(/\s/g, "_")}`);
  };
  return (
    <div className="relative flex min-h-28 flex-col justify-end overflow-hidden rounded-sm">
      <div inert className="mb-auto opacity-50 blur-[2px] select-none">
        {children}
      </div>
      <div className="absolute inset-x-0 bottom-0 flex items-center gap-2.5 border-t bg-card/95 px-3 py-2.5">
        <Lock className="size-4 shrink-0 text-primary" aria-hidden />
        <div className="min-w-0 grow">
          <p className="text-xs font-semibold text-foreground">{feature}</p>
          <p className="text-xs text-muted-foreground">{value}</p>
        </div>
        <Button size="sm" variant="outline" onClick={press}>
          Unlock Pro
          <ArrowRight aria-hidden />
        </Button>
      </div>
    </div>
  );
}
