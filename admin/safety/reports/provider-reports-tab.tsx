import type { UseQueryResult } from "@tanstack/react-query";
import { Flag } from "lucide-react";
import { useState } from "react";
import { CardList } from "~/admin/card-list";
import { ChoiceBar } from "~/ui/choice-bar";
import { EmptyState } from "~/ui/empty-state";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { CountBadge } from "./count-badge";
import { type ProviderReport, type Review, reportsFound } from "./provider-reports";
import { ReportCard } from "./report-card";
import { ReportReview } from "./report-review";

interface ProviderReportsTabProps {
  reports: UseQueryResult<ProviderReport[]>;
  /** How many wait for a decision. */
  waiting: number;
}

export function ProviderReportsTab({ reports, waiting }: ProviderReportsTabProps) {
  const [{ search, status }, choose] = useState({ search: "", status: "pending" });
  const [review, setReview] = useState<Review>();
  return (
    <>
      <div className="flex flex-wrap gap-3">
        <SearchField
          name="Search reports"
          placeholder="Search reports..."
          value={search}
          onChange={(text) => choose({ search: text, status })}
          className="min-w-56 flex-1"
        />
        <ChoiceBar
          name="Status"
          value={status}
          onChange={(chosen) => choose({ search, status: chosen })}
          options={[
            [
              "pending",
              <>
                Pending
                <CountBadge count={waiting} />
              </>,
            ],
            ["resolved", "Resolved"],
            ["dismissed", "Dismissed"],
            ["all", "All"],
          ]}
          className="max-sm:w-full"
        />
      </div>
      <QueryView query={reports} loading={<PageSpinner />}>
        {(all) => (
          <CardList
            name="Provider reports"
            rows={reportsFound(all, search, status)}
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
