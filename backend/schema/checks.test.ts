/*
 * Runs checks.sql against a schema in which one thing was just renamed, dropped or added, and
 * expects an error that names the damage. Every case sends its change and the checks in a single
 * call, so that the failing check undoes the change and the next case starts from the intact
 * schema.
 */
import { readFileSync } from "node:fs";
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Database } from "../server/database";
import { openSchema } from "./test-database";

const checks = readFileSync(new URL("checks.sql", import.meta.url), "utf8");

let db: Database;
beforeAll(async () => {
  db = await openSchema();
});
afterAll(() => db.close());

// Each row holds a title, the damaging statement and the expected message. A pattern that ends in
// $ right after the name also demands that nothing further is listed, so one change must not set
// off a second complaint there.
it.each([
  [
    "a column that a function reads",
    "alter table alert_events rename watchers to readers",
    /can't run:\n {2}told_of: /,
  ],
  [
    "a table that a function writes",
    "alter table alert_events rename to events",
    /alert_about_signal: relation "alert_events" does not exist/,
  ],
  [
    "the switch of an alert",
    "alter table signal_alert_preferences rename near_entry_alerts to near",
    /switches that there are not: near_entry_alerts$/,
  ],
  [
    "the type of a notice",
    "alter table notification_preferences rename provider_updates_email to letters",
    /switches that there are not: provider_updates_email$/,
  ],
  [
    "a column that nobody may change",
    "alter table provider_tutorials rename duration to seconds",
    /guards name columns that there are not: provider_tutorials.duration$/,
  ],
  ["the rule by which rows are found", "drop policy read on price_alerts", /price_alerts has rules for writing/],
  ["all rules", "create table public.holidays (id integer)", /no row rule holds for holidays/],
  [
    "the module whose editors pass a guard",
    "alter type staff_module rename value 'kyc' to 'papers'",
    /staff_module: "kyc"$/,
  ],
])("names what is missing: %s", async (_what, renaming, error) => {
  await expect(db.run(`${renaming}; ${checks}`)).rejects.toThrow(error); // which also takes the new name back
});
