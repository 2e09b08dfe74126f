/*
 * Holds the client's lists of switches and first settings against the real defaults of the
 * database schema. A switch added on one side alone makes it fail.
 */
import { expect, it } from "vitest";
import { openSchema, signUp } from "~/backend/schema/test-database";
import { firstAlertPreferences } from "./alert-settings/alert-preferences";
import { stateAlerts } from "./alert-settings/state-alert-list";
import { channels } from "./notifications/channels";
import { noticeTypes } from "./notifications/notice-types";
import { firstPreferences } from "./notifications/notification-preferences";

it("has a place for every switch, and shows somebody without a row what their first row will hold", async () => {
  const db = await openSchema();
  const { ana } = await signUp(db, "ana");
  // Only user_id is given, so the other values in the returned row are the schema's own defaults.
  const firstRow = async (table: string) =>
    (await db.as(ana, (sql) => sql(`insert into ${table} (user_id) values ('${ana.id}') returning *`)))[0];
  const { user_id: _, ...notices } = (await firstRow("notification_preferences")) ?? {};
  const alerts = (await firstRow("signal_alert_preferences")) ?? {};
  await db.close();

  // Each channel has a switch of its own and one for each notice type, named type first:
  // type_channel.
  const everySwitch = channels.flatMap(({ name }) => [
    `${name}_enabled`,
    ...noticeTypes.map((type) => `${type.name}_${name}`),
  ]);
  expect(Object.keys(notices).sort()).toEqual(everySwitch.sort());
  // firstPreferences lists only the switches that are on; those left out must be off in the row.
  expect(Object.fromEntries(Object.entries(notices).filter(([, isOn]) => isOn))).toEqual(firstPreferences);
  expect(alerts).toMatchObject(firstAlertPreferences);
  // The alert table has other columns too, so its switches are told by their boolean values.
  const switches = Object.keys(alerts).filter((name) => typeof alerts[name] === "boolean");
  expect(stateAlerts.map(({ column }) => column).sort()).toEqual(switches.sort());
});
