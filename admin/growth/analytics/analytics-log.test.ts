/*
 * Checks which live events `mergedLog` puts above the read ones. Each result is compared as id and
 * `metric_name`, which here tells the list an event came from.
 */
import { expect, it } from "vitest";
import { type LogChoice, mergedLog, type SystemAnalyticsEvent } from "./analytics-log";

const now = new Date("2027-01-10T12:00:00Z");
/**
 * The cast allows for leaving out columns that the merge doesn't look at.
 */
const event = (id: string, metric_type: string, created_at: string, metric_name = "read") =>
  ({ id, metric_type, created_at, metric_name }) as SystemAnalyticsEvent;
/**
 * "new" is also in `read`, so its live copy must go. "old" is 61 minutes before `now`: outside
 * "1h", inside "24h".
 */
const live = [
  event("new", "user_activity", "2027-01-10T11:59:00Z", "live"),
  event("error", "error_monitoring", "2027-01-10T11:30:00Z", "live"),
  event("old", "user_activity", "2027-01-10T10:59:00Z", "live"),
];
const read = [
  event("new", "user_activity", "2027-01-10T11:59:00Z"),
  event("b", "user_activity", "2027-01-10T11:10:00Z"),
];

it.each<[LogChoice, string[]]>([
  [{ type: "all", range: "24h" }, ["error live", "old live", "new read", "b read"]],
  [{ type: "all", range: "1h" }, ["error live", "new read", "b read"]],
  [{ type: "user_activity", range: "24h" }, ["old live", "new read", "b read"]],
])("puts live events on top, once each, as far as they are chosen: %o", (choice, expected) =>
  expect(mergedLog(live, read, choice, now).map(({ id, metric_name }) => `${id} ${metric_name}`)).toEqual(expected),
);
