import { queryOptions } from "@tanstack/react-query";
import { peopleOf } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { missingRight, rowsOf, savedRow } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export interface SettingChange extends Tables<"settings_change_history"> {
  changedBy: string;
}

/** The latest changes, by anybody and on any page. The database records them by itself. */
export const settingChanges = queryOptions({
  queryKey: ["settings-change-history"],
  meta: { shows: ["settings_change_history", "profiles"] },
  queryFn: async (): Promise<SettingChange[]> => {
    const history = getBackendClient().from("settings_change_history");
    const rows = await rowsOf(history.select("*").order("created_at", { ascending: false }).limit(50));
    const people = await peopleOf(rows.map((row) => row.changed_by));
    return rows.map((row) => ({
      ...row,
      changedBy: row.changed_by === null ? "System" : people.get(row.changed_by)?.full_name || "Admin",
    }));
  },
});

/** Gives a setting the value that it had before a change, even if it has been changed again since. */
export async function revertSetting({ setting_key, previous_value }: SettingChange): Promise<void> {
  const settings = getBackendClient().from("platform_settings");
  const change = { value: previous_value, updated_at: rightNow().toISOString() };
  await savedRow(settings.update(change).eq("key", setting_key).select("key").maybeSingle(), missingRight);
}
