/*
 * Builds the query options with which staff read provider applications and the status changes of
 * one of them. Both queries hand allRows a function that fetches one range of rows, so each range
 * has to be cut from the same order. The history then looks up the people behind its changes and
 * gives each change a reviewer to show.
 */
import { queryOptions } from "@tanstack/react-query";
import { nameOf, peopleOf } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, containing, quoted } from "~/core/backend/rows";
import type { ApplicationStatus } from "./application-status";

export type ProviderApplication = Tables<"provider_applications">;

/** Applications with a status and a text in their name or address, the newest first. */
export const providerApplications = (status: ApplicationStatus | "all", text: string) =>
  queryOptions({
    queryKey: ["provider-applications", status, text],
    meta: { shows: ["provider_applications"] },
    queryFn: () =>
      allRows((from, to) => {
        // The request is built up step by step, and a filter is added only where it narrows
        // something: "all" and an empty text add none.
        let rows = getBackendClient().from("provider_applications").select("*");
        if (status !== "all") rows = rows.eq("status", status);
        // The pattern becomes part of a condition string in which commas separate the conditions,
        // so it is quoted before it goes in.
        const pattern = quoted(containing(text));
        if (text) rows = rows.or(`applicant_name.ilike.${pattern},email.ilike.${pattern}`);
        // Applications can share a submitted_at. The id settles their order, so that no row is
        // repeated or skipped between two ranges.
        return rows.order("submitted_at", { ascending: false }).order("id").range(from, to);
      }),
    // New applications may have come since the last visit.
    refetchOnMount: "always",
  });

/** Every change of an application's status, the newest first, with who made it. */
export const applicationHistory = (id: string) =>
  queryOptions({
    queryKey: ["application-history", id],
    meta: { shows: ["application_status_history", "profiles"] },
    queryFn: async () => {
      const changes = await allRows((from, to) =>
        getBackendClient()
          .from("application_status_history")
          .select("*")
          .eq("application_id", id)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      );
      // One lookup serves the whole list, instead of one for each change.
      const people = await peopleOf(changes.map(({ changed_by }) => changed_by));
      // A change without changed_by has no person behind it and is shown as made by "System".
      return changes.map((change) => ({
        ...change,
        reviewer: change.changed_by ? nameOf(people.get(change.changed_by), "Admin") : "System",
      }));
    },
    refetchOnMount: "always",
  });
