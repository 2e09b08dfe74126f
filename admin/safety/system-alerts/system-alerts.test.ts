/*
 * Checks how active alerts are filtered and how resolved ones are sorted, with one shared list of
 * alerts that neither function may change. Results are compared by title, in order.
 */
import { expect, it } from "vitest";
import { activeAlerts, pastAlerts, type SystemAlert } from "./system-alerts";

const alert = (title: string, more: Partial<SystemAlert> = {}) =>
  ({
    title,
    severity: "low",
    status: "new",
    error_code: null,
    created_at: "2027-01-01T10:00:00Z",
    ...more,
  }) as SystemAlert;

/**
 * "Old one" began first but ended after "Undated one" began, so sorting by `created_at` alone
 * would give another order.
 */
const alerts = [
  alert("Feed late", { error_code: "FEED_7", severity: "high", description: "Gold stands still" }),
  alert("Mails wait", { status: "acknowledged" }),
  alert("Disk full", { status: "muted" }),
  alert("Old one", { status: "resolved", resolved_at: "2027-01-02T10:00:00Z", created_at: "2026-12-01T10:00:00Z" }),
  alert("Undated one", { status: "resolved" }),
  alert("New one", { status: "resolved", resolved_at: "2027-01-03T10:00:00Z" }),
];
const any = { text: "", severity: "all", status: "all" };
const titles = (found: SystemAlert[]) => found.map(({ title }) => title);

// "feed_" can only match the code `FEED_7`, and "gold" stands only in a description, which isn't
// searched.
it.each([
  [{}, ["Feed late", "Mails wait", "Disk full"]],
  [{ text: "feed_" }, ["Feed late"]],
  [{ text: "MAILS" }, ["Mails wait"]],
  [{ text: "gold" }, []],
  [{ severity: "low" }, ["Mails wait", "Disk full"]],
  [{ status: "acknowledged" }, ["Mails wait"]],
])("finds active alerts by %j", (filters, found) =>
  expect(titles(activeAlerts(alerts, { ...any, ...filters }))).toEqual(found),
);

it("lists past alerts by their end or, without one, by their beginning", () => {
  // The dates compared are 3, 2 and 1 January, the last being a `created_at`.
  expect(titles(pastAlerts(alerts, false))).toEqual(["New one", "Old one", "Undated one"]);
  expect(titles(pastAlerts(alerts, true))).toEqual(["Undated one", "Old one", "New one"]);
});
