/*
 * Loads all identity checks once and does the searching, filtering, paging and counting in the
 * browser. The tiles count every submission, while the table and the export follow the filters,
 * the export with the rows of all pages. Clicking through to a row opens the review dialog, and
 * ticking pending rows feeds the bar for bulk approval. Filters, page, selection and opened row
 * are state of this page, and the rows they lead to are worked out again on each render.
 */
import { useQuery } from "@tanstack/react-query";
import { Check, IdCard, LoaderCircle } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { ExportButton } from "~/admin/export-button";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { RefreshButton } from "~/admin/refresh-button";
import { FilterSelect } from "~/core/filter-select";
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { plainPercent } from "~/ui/format/percent";
import { pageOf } from "~/ui/page-of";
import { Pager } from "~/ui/pager";
import { SearchField } from "~/ui/search-field";
import { reviewStatusOptions } from "../review-status-options";
import { kycColumns } from "./kyc-columns";
import { type KycFigures, kycFigures } from "./kyc-figures";
import { chosenSubmissions, countriesIn, type KycFilters, kycLines } from "./kyc-filters";
import { type KycSubmission, kycSubmissions } from "./kyc-reads";
import { useKycBulkApproval } from "./kyc-review";
import { KycReviewDialog } from "./kyc-review-dialog";

const pageSize = 10;

/**
 * Each tile picks its value out of the figures that kycFigures returns, so a renamed figure shows
 * up here as a type error.
 */
const tiles: Tile<KycFigures>[] = [
  { label: "Total Submissions", value: ({ total }) => total },
  {
    label: "Pending Review",
    value: ({ pending }) => pending,
    // At zero this is false, so the tile gets no extra classes.
    look: ({ pending }) => pending > 0 && "border-primary/40",
  },
  { label: "Approved", value: ({ approved }) => approved },
  { label: "Rejected", value: ({ rejected }) => rejected },
  { label: "Approval Rate", value: (figures) => plainPercent(figures.approvalRate, 1) },
  { label: "Avg Processing", value: ({ processingTime }) => `${processingTime.toFixed(1)}d` },
  {
    label: "Pending >7 Days",
    // The count follows mostDaysPending, but the 7 in the label is plain text. Change the two
    // together.
    value: ({ overdue }) => overdue,
    look: ({ overdue }) => overdue > 0 && "border-sell/40 text-sell",
  },
];

/**
 * Has to be the word that chosenSubmissions compares with. Another value would be taken for the
 * name of a country and match no rows.
 */
const allCountries = "all";

/** Who has handed in identity papers, and what staff made of them. */
export function KycReviewPage() {
  // The page number sits beside the filters so that one update can change both, and no render
  // pairs new filters with an old page.
  const [{ page, ...filters }, show] = useState<KycFilters & { page: number }>({
    text: "",
    status: "all",
    country: allCountries,
    page: 1,
  });
  // Ids rather than rows, so that a selection survives a reload and is matched with the newest
  // data.
  const [selected, select] = useState<ReadonlySet<string>>(new Set());
  const [opened, open] = useState<KycSubmission>();
  const submissions = useQuery(kycSubmissions);
  // An empty list stands in until the data has come. The tiles and the table look at
  // submissions.data instead, so they can tell loading from having no rows.
  const all = submissions.data ?? [];
  const rows = chosenSubmissions(all, filters);
  // Finds the newest copy of the row that was clicked, so the dialog follows a reload. If the row
  // has left the list, the clicked copy is used.
  const shownNow = (submission: KycSubmission) => all.find(({ id }) => id === submission.id) ?? submission;
  // Counts from 1 and includes the last row, which suits the caption. The table therefore slices
  // from first - 1: rows 11 to 20 are slice(10, 20).
  const shown = pageOf(page, pageSize, rows.length);
  // Goes back to page 1, because the old page may lie beyond the end of a shorter result.
  const filter = (changed: Partial<KycFilters>) => show({ ...filters, ...changed, page: 1 });

  return (
    <AdminPage
      title="KYC Verification"
      subtitle="Review and manage user identity verifications"
      icon={IdCard}
      actions={
        <>
          <RefreshButton reads={[submissions]} label="Refresh" />
          <ExportButton file="kyc-submissions" lines={kycLines(rows)} />
        </>
      }
    >
      <FigureTiles
        query={{ data: submissions.data && kycFigures(submissions.data), error: submissions.error }}
        tiles={tiles}
        className="grid-cols-3 sm:grid-cols-4 sm:max-xl:*:last:col-span-2 xl:grid-cols-7"
      />
      <div className="flex flex-wrap items-center gap-2">
        <SearchField
          name="Search submissions"
          placeholder="Search by name or country..."
          className="min-w-0 grow basis-full sm:basis-56"
          value={filters.text}
          onChange={(text) => filter({ text })}
        />
        <FilterSelect
          name="Filter by status"
          value={filters.status}
          options={reviewStatusOptions}
          onChange={(status) => filter({ status })}
        />
        <FilterSelect
          name="Filter by country"
          value={filters.country}
          options={[[allCountries, "All Countries"], ...countriesIn(all).map((name): [string, string] => [name, name])]}
          onChange={(country) => filter({ country })}
        />
      </div>
      <QueryTable
        title="KYC Submissions"
        name="KYC submissions"
        query={{ ...submissions, data: submissions.data && rows.slice(shown.first - 1, shown.last) }}
        columns={kycColumns(open)}
        selection={{ ids: selected, onChange: select, canSelect: ({ status }) => status === "pending" }}
        empty={{ icon: IdCard, title: "No KYC submissions found" }}
      />
      <BulkApproval
        submissions={all.filter(({ id, status }) => selected.has(id) && status === "pending")}
        onClear={() => select(new Set())}
      />
      {shown.pages > 1 && (
        <Pager
          page={shown.page}
          pages={shown.pages}
          caption={`Showing ${shown.first} to ${shown.last} of ${rows.length} results`}
          onPage={(next) => show({ ...filters, page: next })}
        />
      )}
      {opened && (
        // The key starts the dialog anew when the documents were replaced meanwhile.
        <KycReviewDialog
          key={shownNow(opened).updated_at}
          submission={shownNow(opened)}
          onClose={() => open(undefined)}
        />
      )}
    </AdminPage>
  );
}

interface BulkApprovalProps {
  /** The selected checks, also those that search and filters hide. */
  submissions: KycSubmission[];
  /**
   * Runs on Clear, and after an approval only if every check went through.
   */
  onClear: () => void;
}

/**
 * Gets only selected checks that are still pending. After a partial failure the selection stays,
 * and those that were approved drop out once the reloaded list shows their new status, so a second
 * click tries just the rest.
 */
function BulkApproval({ submissions, onClear }: BulkApprovalProps) {
  const { isPending, mutate } = useKycBulkApproval();
  const Icon = isPending ? LoaderCircle : Check;
  return (
    <BulkBar count={submissions.length}>
      <Button size="sm" disabled={isPending} onClick={() => mutate(submissions, { onSuccess: onClear })}>
        <Icon aria-hidden className={isPending ? "animate-spin" : undefined} />
        Approve All
      </Button>
      <Button variant="ghost" size="sm" onClick={onClear}>
        Clear
      </Button>
    </BulkBar>
  );
}
