import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { numberIn } from "~/ui/form/typed-number";

export type FollowerRiskSettings = Tables<"follower_risk_settings">;

/** The form as it is shown; numbers as typed. */
export interface RiskSettingsFields {
  max_daily_loss: string;
  max_total_loss: string;
  stop_loss_automation: boolean;
  take_profit_automation: boolean;
  default_stop_loss: string;
  default_take_profit: string;
}

/**
 * What the user has changed and not saved yet. It is shown in place of the stored values, also after these are read
 * again.
 */
export type RiskSettingsEdits = Partial<RiskSettingsFields>;

/** The edits that are left after a save: those that were typed while it was on its way. */
export const unsaved = (edits: RiskSettingsEdits, saved: RiskSettingsFields): RiskSettingsEdits =>
  Object.fromEntries(
    Object.entries(edits).filter(([name, value]) => value !== saved[name as keyof RiskSettingsFields]),
  );

const usual = { max_daily_loss: 5, max_total_loss: 30, default_stop_loss: 2, default_take_profit: 4 };

export const fieldsOf = (row: FollowerRiskSettings | null): RiskSettingsFields => ({
  max_daily_loss: String(row?.max_daily_loss ?? usual.max_daily_loss),
  max_total_loss: String(row?.max_total_loss ?? usual.max_total_loss),
  stop_loss_automation: row?.stop_loss_automation ?? true,
  take_profit_automation: row?.take_profit_automation ?? false,
  default_stop_loss: String(row?.default_stop_loss ?? usual.default_stop_loss),
  default_take_profit: String(row?.default_take_profit ?? usual.default_take_profit),
});

/** What is stored for the form: an empty field or a zero stands for the usual value. */
export const settingsRow = (userId: string, fields: RiskSettingsFields) => ({
  user_id: userId,
  max_daily_loss: numberIn(fields.max_daily_loss) || usual.max_daily_loss,
  max_total_loss: numberIn(fields.max_total_loss) || usual.max_total_loss,
  trading_mode: "demo",
  stop_loss_automation: fields.stop_loss_automation,
  take_profit_automation: fields.take_profit_automation,
  default_stop_loss: numberIn(fields.default_stop_loss) || usual.default_stop_loss,
  default_take_profit: numberIn(fields.default_take_profit) || usual.default_take_profit,
});

const settings = () => getBackendClient().from("follower_risk_settings");

export const riskSettings = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["risk-settings", userId],
    meta: { shows: ["follower_risk_settings"] },
    queryFn: userId ? () => oneOrNone(settings().select("*").eq("user_id", userId).maybeSingle()) : skipToken,
    refetchOnMount: "always",
  });

/** Writes only what was changed, so that changes from another window stay. The first time a whole row is stored. */
export async function saveRiskSettings(
  userId: string,
  fields: RiskSettingsFields,
  edits: RiskSettingsEdits,
): Promise<FollowerRiskSettings> {
  const row = settingsRow(userId, fields);
  const changes: Partial<typeof row> = Object.fromEntries(
    Object.entries(row).filter(([name]) => name in edits || name === "trading_mode"),
  );
  const changed = await oneOrNone(settings().update(changes).eq("user_id", userId).select("*").maybeSingle());
  return changed ?? savedRow(settings().upsert(row).select("*").maybeSingle(), "Failed to save settings");
}
