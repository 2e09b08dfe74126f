/*
 * Reads the audit log one page at a time and counts its entries for the figures. Action, module
 * and days are filtered in the database, whereas the text search works in memory on the page
 * already read. `auditEntries` turns a choice into a query, and `readEntries` runs it and adds the
 * administrator's name to each row. The counts are a separate query that no filter touches.
 */
import { keepPreviousData, queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { countEach } from "~/admin/count-each";
import { endOf, startOf } from "~/admin/day-bounds";
import { nameOf, peopleOf } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import { countedRows, countOnly } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { mentions } from "~/ui/mentions";
import type { AuditChoice } from "./audit-choice";

/**
 * The pager on the page must reckon with the same size, or its numbers wouldn't fit the rows read
 * here.
 */
export const entriesOnPage = 25;

async function readEntries({ page, action, module }: AuditChoice, since?: string, until?: string) {
  // The exact count covers all rows that match the filters, not just the page, and is what the
  // pager needs. Both time bounds are inclusive.
  let chosen = getBackendClient().from("audit_log").select("*", { count: "exact" });
  if (action !== "all") chosen = chosen.eq("action_type", action);
  if (module !== "all") chosen = chosen.eq("module", module);
  if (since) chosen = chosen.gte("created_at", since);
  if (until) chosen = chosen.lte("created_at", until);
  // `range` includes both ends: page 2 reads rows 25 to 49. `id` settles the order of entries made
  // at the same moment, so that none moves between pages.
  const { rows, total } = await countedRows(
    chosen
      .order("created_at", { ascending: false })
      .order("id")
      .range((page - 1) * entriesOnPage, page * entriesOnPage - 1),
  );
  const people = await peopleOf(rows.map(({ admin_id }) => admin_id));
  // An entry without an admin gets a dash. Otherwise `nameOf` also receives the first eight
  // characters of the id, for somebody who wasn't found.
  const administrator = (id: string | null) => (id ? nameOf(people.get(id), id.slice(0, 8)) : "—");
  return { total, entries: rows.map((row) => ({ ...row, administrator: administrator(row.admin_id) })) };
}

/**
 * Taken from what `readEntries` returns, so a field added there appears here by itself.
 */
export type AuditEntry = Awaited<ReturnType<typeof readEntries>>["entries"][number];

/** One page of the audit log, the newest entries first. */
export function auditEntries(choice: AuditChoice) {
  // The days become bounds before they enter the query key. Two dates on the same day but at
  // different times therefore share one cached result.
  const since = choice.from && startOf(choice.from).toISOString();
  const until = choice.to && endOf(choice.to).toISOString();
  return queryOptions({
    queryKey: ["audit-logs", choice.page, choice.action, choice.module, since, until],
    meta: { shows: ["audit_log", "profiles"] },
    queryFn: () => readEntries(choice, since, until),
    // Somebody who comes from another page wants to see what was just done there.
    refetchOnMount: "always",
    // The pager keeps its place while the next page is read.
    placeholderData: keepPreviousData,
  });
}

export const auditCounts = queryOptions({
  queryKey: ["audit-log-stats"],
  meta: { shows: ["audit_log"] },
  queryFn: () => {
    // A function, because each count needs a request of its own to add its filter to.
    const entries = () => getBackendClient().from("audit_log").select("*", countOnly);
    return countEach({
      today: () => entries().gte("created_at", startOf(rightNow()).toISOString()),
      // The last seven days up to this moment, not the calendar week: on a Wednesday at 15:00 it
      // starts on the Wednesday before at 15:00.
      week: () => entries().gte("created_at", subDays(rightNow(), 7).toISOString()),
      total: entries,
    });
  },
  staleTime: 60_000,
  refetchOnMount: "always",
});

/** Searches only the entries that have been read, and neither by whom nor from where they were made. */
export function searchEntries(entries: AuditEntry[], text: string): AuditEntry[] {
  return entries.filter((entry) => mentions(text, entry.description, entry.target_name, entry.action_type));
}
