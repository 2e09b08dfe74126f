/*
 * Lists the reports with a search and a status filter, and opens the dialog in which one is
 * decided. The reports come from the parent and are narrowed here, without another read. A card
 * hands up its report with the intended status; holding that pair in state is what opens the
 * dialog, and clearing it closes it.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { Flag } from "lucide-react";
import { useState } from "react";
import { CardList } from "~/admin/card-list";
import { ReviewFilters } from "~/admin/review-filters";
import { EmptyState } from "~/ui/empty-state";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { type ProviderReport, type Review, reportsFound } from "./provider-reports";
import { ReportCard } from "./report-card";
import { ReportReview } from "./report-review";

interface ProviderReportsTabProps {
  reports: UseQueryResult<ProviderReport[]>;
  /** How many reports wait for a decision. */
  waiting: number;
}

export function ProviderReportsTab({ reports, waiting }: ProviderReportsTabProps) {
  // Starts with what still needs a decision. Apart from "all", the status is compared with the
  // stored word, so the options have to use the same spelling.
  const [filters, choose] = useState({ search: "", status: "pending" });
  const [review, setReview] = useState<Review>();
  return (
    <>
      <ReviewFilters
        name="Search reports"
        value={filters}
        onChange={choose}
        waiting={waiting}
        decided={[
          ["resolved", "Resolved"],
          ["dismissed", "Dismissed"],
        ]}
      />
      <QueryView query={reports} loading={<PageSpinner />}>
        {(all) => (
          <CardList
            name="Provider reports"
            rows={reportsFound(all, filters)}
            empty={<EmptyState icon={Flag} title="No reports found" />}
          >
            {(report) => <ReportCard report={report} onReview={setReview} />}
          </CardList>
        )}
      </QueryView>
      {review && <ReportReview review={review} onClose={() => setReview(undefined)} />}
    </>
  );
}
