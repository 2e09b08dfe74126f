/*
 * Lets staff search, page through, export and decide provider applications. The search text and
 * the status make up the query, and the rows it returns feed the figures, the export, the table
 * and the bulk decisions alike, so all of these follow the filter. Paging happens here, on rows
 * that are already loaded. A row opens in a dialog, and ticked rows are decided together by
 * BulkDecisions.
 */
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { Check, FileUser, X } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { ExportButton } from "~/admin/export-button";
import { RefreshButton } from "~/admin/refresh-button";
import { FilterSelect } from "~/core/filter-select";
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { pageOf } from "~/ui/page-of";
import { Pager } from "~/ui/pager";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { applicationColumns } from "./application-columns";
import { ApplicationDetailsDialog } from "./application-details-dialog";
import { applicationFigures } from "./application-figures";
import { applicationLines } from "./application-lines";
import { type ProviderApplication, providerApplications } from "./application-reads";
import { useApplicationReview } from "./application-review";
import { ApplicationStatsCards } from "./application-stats-cards";
import type { ApplicationStatus } from "./application-status";
import { ReportBuilder } from "./report-builder";
import { WorkflowReport } from "./workflow-report";
import { WorkflowSwitches } from "./workflow-switches";

/**
 * Rows on one page of the table. The export and the figures use the whole list.
 */
const pageSize = 10;

const statuses: [ApplicationStatus | "all", string][] = [
  ["all", "All Status"],
  ["pending", "Pending"],
  ["approved", "Approved"],
  ["rejected", "Rejected"],
  ["more_info", "More Info"],
];

/** Who wants to become a provider, how the team works through them, and the rules that help it. */
export function ProviderApplicationsPage() {
  // Text, status and page are one state because they change together: a new text or status also
  // returns to page 1, since the old page may not exist in the new list. Each call has to pass all
  // three, as the setter replaces the object.
  const [{ text, status, page }, show] = useState({ text: "", status: "all" as ApplicationStatus | "all", page: 1 });
  // Holds ids and not rows, so a tick outlasts a new read of the list. A change of filter doesn't
  // clear it either: ids that are no longer listed stay in the set, and BulkDecisions passes over
  // them.
  const [selected, select] = useState<ReadonlySet<string>>(new Set());
  // The row as it was when it was opened. Undefined means that no dialog is shown.
  const [opened, open] = useState<ProviderApplication>();
  // Each text and status has its own cache entry. Keeping the previous rows as a placeholder
  // leaves the table in place while somebody types, instead of showing the loading state for each
  // new entry.
  const applications = useQuery({ ...providerApplications(status, text), placeholderData: keepPreviousData });
  // Empty until the first read has succeeded, so the code below needs no check.
  const rows = applications.data ?? [];
  // Computed from the filtered rows, so the tiles and the report describe the current selection
  // and not the whole table. They stay undefined until there is data, which keeps "not loaded"
  // apart from zero.
  const figures = applications.data && applicationFigures(applications.data);
  // The application as it is now, so that an open dialog also shows what somebody else has decided.
  const shownNow = (application: ProviderApplication) => rows.find(({ id }) => id === application.id) ?? application;
  // The first and last row count from 1, as in the caption, so the slice starts one lower. On page
  // 2 of 23 rows, "11 to 20" becomes slice(10, 20). The pager takes its page from here and not
  // from the state, so that it agrees with the rows shown.
  const shown = pageOf(page, pageSize, rows.length);

  // QueryView wraps only the table. The search field, the filter and an open dialog are outside
  // it, so they stay mounted while the list loads or fails. An application that a decision moves
  // out of the filter also keeps its dialog, as shownNow then falls back on the opened row.
  return (
    <AdminPage
      title="Provider Applications"
      subtitle="Review and manage signal provider applications"
      icon={FileUser}
      actions={
        <>
          <RefreshButton reads={[applications]} label="Refresh" />
          <ExportButton file="provider-applications" lines={applicationLines(rows)} />
        </>
      }
    >
      <ApplicationStatsCards figures={{ data: figures, error: applications.error }} />
      <div className="flex flex-wrap items-center gap-2">
        <SearchField
          name="Search applications"
          placeholder="Search by name or email..."
          clear="Clear search"
          className="min-w-0 grow basis-full sm:basis-56"
          value={text}
          onChange={(typed) => show({ text: typed, status, page: 1 })}
        />
        <FilterSelect
          name="Status"
          value={status}
          options={statuses}
          onChange={(chosen) => show({ text, status: chosen, page: 1 })}
        />
      </div>
      <QueryView
        query={applications}
        loading={<LoadingTable name="provider applications" columns={applicationColumns(open)} hasBoxes />}
      >
        {() => (
          <div className="flex flex-col gap-3">
            <DataTable
              name="Provider applications"
              rows={rows.slice(shown.first - 1, shown.last)}
              columns={applicationColumns(open)}
              selection={{ ids: selected, onChange: select }}
              empty={
                <EmptyState
                  icon={FileUser}
                  title="No applications found"
                  text={
                    text || status !== "all"
                      ? "Try adjusting your search or status filter."
                      : "New provider applications will appear here."
                  }
                />
              }
            />
            <BulkDecisions rows={rows} selected={selected} onDone={() => select(new Set())} />
            {rows.length > 0 && (
              <Pager
                page={shown.page}
                pages={shown.pages}
                caption={`Showing ${shown.first} to ${shown.last} of ${rows.length} results`}
                onPage={(next) => show({ text, status, page: next })}
              />
            )}
          </div>
        )}
      </QueryView>
      <WorkflowSwitches />
      <WorkflowReport figures={figures} />
      <ReportBuilder />
      {opened && (
        // The key starts the dialog anew when the application is sent in again.
        <ApplicationDetailsDialog
          key={shownNow(opened).submitted_at}
          application={shownNow(opened)}
          onClose={() => open(undefined)}
        />
      )}
    </AdminPage>
  );
}

interface BulkDecisionsProps {
  rows: ProviderApplication[];
  selected: ReadonlySet<string>;
  /**
   * Called once the whole run has succeeded. If a decision fails, the selection stays as it was.
   */
  onDone: () => void;
}

/** Decides what is selected, listed and still pending, in the order in which it was selected. */
function BulkDecisions({ rows, selected, onDone }: BulkDecisionsProps) {
  // While a run is under way, both buttons are disabled.
  const { isPending, mutate } = useApplicationReview();
  // Follows the order of the set and drops ids without a row: with b, x and a selected and a and b
  // listed, the result is b, a.
  const listed = [...selected].flatMap((id) => rows.find((row) => row.id === id) ?? []);
  // Applications that are already decided are left out here, although the bar counts them. These
  // decisions carry no notes or message, so each applicant who is rejected in bulk gets the
  // default reason in the mail. If nothing selected is pending, the run is empty, succeeds and
  // clears the selection.
  const decideAll = (status: "approved" | "rejected") =>
    mutate(
      listed.filter((row) => row.status === "pending").map((application) => ({ application, status })),
      { onSuccess: onDone },
    );
  return (
    <BulkBar count={listed.length}>
      <Button variant="outline" size="sm" disabled={isPending} onClick={() => decideAll("approved")}>
        <Check aria-hidden />
        Bulk Approve
      </Button>
      <Button variant="outline" size="sm" disabled={isPending} onClick={() => decideAll("rejected")}>
        <X aria-hidden />
        Bulk Reject
      </Button>
    </BulkBar>
  );
}
