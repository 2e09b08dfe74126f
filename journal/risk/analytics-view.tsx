import type { ReactNode } from "react";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { type RiskAnalytics, useRiskAnalytics } from "./use-risk-analytics";

/**
 * Shows its children once the user's exposure is known. When it can't be read the page says so, since an empty one
 * would look like no risk.
 */
export function AnalyticsView({ children }: { children: (analytics: RiskAnalytics) => ReactNode }) {
  const analytics = useRiskAnalytics();
  const isKnown = !analytics.isLoading && !analytics.error;
  return (
    <QueryView
      query={{ ...analytics, data: isKnown ? analytics : undefined }}
      loading={
        <div role="status" aria-label="Loading risk analytics" className="space-y-4">
          <Skeleton className="h-40 rounded-lg" />
          <Skeleton className="h-64 rounded-lg" />
        </div>
      }
      failed={{ title: "Couldn't load your risk analytics" }}
    >
      {(known) => <div className="space-y-4">{children(known)}</div>}
    </QueryView>
  );
}
