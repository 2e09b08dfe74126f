/*
 * Draws one row for each entry of stateAlerts, with a switch or, if the alert is locked, a button
 * that leads to the pricing page. A switch sends its own column to saveAlertPreferences, and what
 * comes back is put into the query cache. The switches take their position from the preferences
 * prop, so they follow what the parent passes down and hold no state here.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { SettingRow, SettingsSection } from "~/ui/settings-section";
import { Switch } from "~/ui/switch";
import { UnreadSettings } from "~/ui/unread-note";
import { type AlertPreferences, alertPreferences, saveAlertPreferences } from "./alert-preferences";
import { type StateAlertColumn, stateAlerts } from "./state-alert-list";

interface StateAlertsProps {
  userId: string;
  preferences: AlertPreferences;
  /** True if the stored preferences couldn't be read; the defaults are shown then. */
  isUnread: boolean;
  onRetry: () => unknown;
  hasPaidAlerts: boolean;
}

export function StateAlerts({ userId, preferences, isUnread, onRetry, hasPaidAlerts }: StateAlertsProps) {
  const router = useLocaleRouter();
  const queries = useQueryClient();
  // One mutation serves all the switches, so isPending disables them together while a change is
  // being saved.
  const { mutate, isPending } = useSingleMutation({
    mutationKey: ["switch-state-alert"],
    // A change names only the column that was switched: turning off "Expired" sends {
    // expired_alerts: false } and leaves the other columns out.
    mutationFn: (change: Partial<Record<StateAlertColumn, boolean>>) => saveAlertPreferences(userId, change),
    // Puts the saved preferences straight into the cache, so whatever reads this query shows them
    // without waiting for another fetch. The key has to come from alertPreferences, or the entry
    // would land where nobody looks.
    onSuccess: (saved) => queries.setQueryData(alertPreferences(userId).queryKey, saved),
    meta: {
      changes: ["signal_alert_preferences"],
      done: "Alert preferences updated",
      failed: "Failed to update preferences",
      reason: "unsaid",
    },
  });

  return (
    <Card>
      {isUnread && (
        <UnreadSettings onRetry={onRetry}>
          Your alert settings couldn't be read. Until they are, nothing can be changed here.
        </UnreadSettings>
      )}
      <SettingsSection
        title="Signal State Alerts"
        text="Choose which signal state changes trigger alerts. Alerts are sent once per state change — no spam."
      >
        <ul className="mt-2 -mb-3 divide-y">
          {stateAlerts.map(({ column, icon, title, text, priority, isPaid }) => {
            // Both conditions are needed: without paid alerts, break_even_alerts is locked and
            // shows "Upgrade" whatever its stored value is, while tp_sl_alerts keeps its switch.
            const isLocked = isPaid && !hasPaidAlerts;
            return (
              <SettingRow
                key={column}
                {...{ icon, title, text, isLocked }}
                badge={isLocked && <Badge variant="premium">Trader+</Badge>}
              >
                <span className={cn("text-xs font-medium", priority.color)}>{priority.text}</span>
                {isLocked ? (
                  <Button variant="outline" size="sm" onClick={() => router.push("/pricing")}>
                    Upgrade
                  </Button>
                ) : (
                  <Switch
                    aria-label={`Toggle ${title}`}
                    checked={preferences[column]}
                    disabled={isPending || isUnread}
                    onCheckedChange={(isOn) => mutate({ [column]: isOn })}
                  />
                )}
              </SettingRow>
            );
          })}
        </ul>
      </SettingsSection>
    </Card>
  );
}
