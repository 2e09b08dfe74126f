import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables, TablesInsert } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export type AlertPreferences = Omit<Tables<"signal_alert_preferences">, "user_id" | "updated_at">;

const columns =
  "near_entry_alerts, triggered_alerts, break_even_alerts, tp_sl_alerts, expired_alerts, webhook_url, webhook_secret, custom_filters";

/** What holds for somebody without a row: the same as the table's defaults. */
export const firstAlertPreferences: AlertPreferences = {
  near_entry_alerts: true,
  triggered_alerts: true,
  break_even_alerts: true,
  tp_sl_alerts: true,
  expired_alerts: false,
  webhook_url: null,
  webhook_secret: null,
  custom_filters: {},
};

const table = () => getBackendClient().from("signal_alert_preferences");

export const alertPreferences = (userId: string) =>
  queryOptions({
    queryKey: ["signal-alert-preferences", userId],
    meta: { shows: ["signal_alert_preferences"] },
    queryFn: async () =>
      (await oneOrNone(table().select(columns).eq("user_id", userId).maybeSingle())) ?? firstAlertPreferences,
  });

/**
 * Writes the given columns and no others, so that what another tab or device has stored stays: the webhook's secret
 * can't be had back.
 */
export const saveAlertPreferences = (
  userId: string,
  changes: Omit<TablesInsert<"signal_alert_preferences">, "user_id">,
): Promise<AlertPreferences> => {
  const row = { ...changes, user_id: userId, updated_at: rightNow().toISOString() };
  const saved = table().upsert(row, { onConflict: "user_id" }).select(columns).maybeSingle();
  return savedRow(saved, "The preferences were not saved");
};
