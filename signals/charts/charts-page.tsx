/*
 * Fills a page with the chart widget for a signed-in user, and draws nothing without one. The
 * user's id is the widget's key, so a change of user mounts a new chart instead of keeping the old
 * one's state.
 */
import { TrendingUp } from "lucide-react";
import { useAuth } from "~/core/session/use-auth";
import { chartWidgetOrigin, chartWidgetScript } from "~/core/settings";
import { Page } from "~/ui/page";
import { ChartWidget } from "./chart-widget";

export function ChartsPage() {
  const { user } = useAuth();
  if (!user) return null;
  return (
    <Page title="Charts" icon={TrendingUp} className="h-[calc(100dvh-8rem-var(--mobile-nav-height))]">
      <ChartWidget key={user.id} script={chartWidgetScript} vendorOrigin={chartWidgetOrigin} />
    </Page>
  );
}
