/*
 * Reads the reports with the people on both sides, narrows them, and stores and logs what an admin
 * decides. The provider is joined in the same request, while the reporters are looked up in a
 * second one. A decision travels as one `Review`, which both the storing and the logging function
 * take.
 */
import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { type Person, peopleOf } from "~/admin/people-of";
import { reviewStamp } from "~/admin/review-stamp";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";

/**
 * The provider is there because of the inner join. The reporter is undefined if the lookup has
 * nobody for the id.
 */
export type ProviderReport = Tables<"provider_reports"> & {
  provider: Pick<Tables<"providers">, "name" | "avatar_url">;
  reporter: Person | undefined;
};

/** What people have reported about providers, the newest first. When a provider is deleted, so are the reports. */
export const providerReports = queryOptions({
  queryKey: ["admin-reports"],
  meta: { shows: ["provider_reports", "providers", "profiles"] },
  queryFn: async (): Promise<ProviderReport[]> => {
    const reports = await allFromNewest(() =>
      getBackendClient().from("provider_reports").select("*, provider:providers!inner(name, avatar_url)"),
    );
    // One lookup for the whole list instead of one for each report. It has to wait for the
    // reports, which supply the ids.
    const people = await peopleOf(reports.map((report) => report.reporter_id));
    return reports.map((report) => ({ ...report, reporter: people.get(report.reporter_id ?? "") }));
  },
  refetchOnMount: "always",
});

/** Finds reports by the provider's name, the reporter's or the reason. */
export function reportsFound(
  reports: ProviderReport[],
  { search, status }: { search: string; status: string },
): ProviderReport[] {
  // Both conditions have to hold. The report's own status is read from the rest object, because
  // taking it out by name would hide the status of the filter.
  return reports.filter(
    ({ provider, reporter, reason, ...report }) =>
      (status === "all" || report.status === status) && mentions(search, provider.name, reporter?.full_name, reason),
  );
}

/**
 * The status is the one to be stored; `report.status` still holds the old one.
 */
export interface Review {
  report: ProviderReport;
  status: "resolved" | "dismissed";
}

/**
 * Asks for the report to be pending still, so a decision that a colleague made meanwhile isn't
 * replaced. Empty notes are stored as null.
 */
export const reviewProviderReport = ({ report, status }: Review, notes: string) =>
  decide(
    "provider_reports",
    { id: report.id, status: "pending" },
    { status, admin_notes: notes || null, ...reviewStamp() },
  );

/**
 * The provider's name, the category and the reason are copied into the entry, so it can be
 * understood even after the report has been deleted.
 */
export const logReview = ({ report, status }: Review, notes: string) =>
  logAdminAction({
    actionType: AdminActionType.REPORT_REVIEW,
    module: AdminModule.REPORTS,
    description: status === "resolved" ? "Resolved provider report" : "Dismissed provider report",
    targetType: "report",
    targetId: report.id,
    targetName: report.provider.name || "Unknown Provider",
    metadata: { status, notes, category: report.category, reason: report.reason },
  });
