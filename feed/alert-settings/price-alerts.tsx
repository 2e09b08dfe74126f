/*
 * Shows a card with the form for a new price alert above the list of those that exist. The form's
 * code comes through late and LateForm, while the list follows the query result that the parent
 * hands in, so neither waits for the other. QueryView chooses between the loading, failed, empty
 * and filled views.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { BellPlus } from "lucide-react";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { SettingsSection } from "~/ui/settings-section";
import { Skeleton } from "~/ui/skeleton";
import type { PriceAlert } from "./price-alert";
import { PriceAlertRow } from "./price-alert-row";

/**
 * Made once at module level, so that each render gives LateForm the same loader. The dynamic
 * import lets the form's code be split from the list's.
 */
const form = late(() => import("./price-alert-form").then((file) => file.PriceAlertForm));

interface PriceAlertsProps {
  userId: string;
  /**
   * The whole query result rather than its rows, since QueryView needs its state as well.
   */
  alerts: UseQueryResult<PriceAlert[]>;
}

export function PriceAlerts({ userId, alerts }: PriceAlertsProps) {
  return (
    <Card>
      <SettingsSection title="Price Alerts" className="flex flex-col gap-3">
        <LateForm script={form} loading={<Skeleton className="h-33.5 sm:h-13.5" />}>
          {(PriceAlertForm) => <PriceAlertForm userId={userId} />}
        </LateForm>
        <QueryView
          query={alerts}
          loading={<p className="py-8 text-center text-xs text-muted-foreground">Loading alerts...</p>}
          failed={{ title: "Couldn't load your price alerts" }}
          empty={
            <EmptyState
              icon={BellPlus}
              title="No price alerts yet"
              text="Create one above to get notified when price reaches your target"
            />
          }
        >
          {(rows) => (
            <ul className="-mb-3 divide-y border-t">
              {rows.map((alert) => (
                <PriceAlertRow key={alert.id} alert={alert} />
              ))}
            </ul>
          )}
        </QueryView>
      </SettingsSection>
    </Card>
  );
}
