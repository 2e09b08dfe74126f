/*
 * Lists the appeals of one status for an admin, who decides them one at a time. The chosen status
 * goes into the query's key, so each choice has its own cached list. A card doesn't store anything
 * itself: it hands its appeal and verdict up to the page, which opens the dialog for them.
 */
import { useQuery } from "@tanstack/react-query";
import { Scale } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { CardList } from "~/admin/card-list";
import { CountBadge } from "~/admin/count-badge";
import { RefreshButton } from "~/admin/refresh-button";
import { withStatus } from "~/admin/with-status";
import { FilterSelect } from "~/core/filter-select";
import { EmptyState } from "~/ui/empty-state";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { reviewStatusOptions } from "../review-status-options";
import { AppealCard } from "./appeal-card";
import { AppealDecisionDialog } from "./appeal-decision-dialog";
import { type AppealDecision, contentAppeals } from "./content-appeals";

export function ContentAppealsReviewPage() {
  const [status, choose] = useState("pending");
  // Undefined while no dialog is open. Closing sets it back, which unmounts the dialog, so nothing
  // typed for one appeal is carried into the next.
  const [decision, setDecision] = useState<AppealDecision>();
  const appeals = useQuery(contentAppeals(status));
  // Counts only among the rows just read, at most 100 of the chosen status. While they load, or
  // under a filter such as "approved", the count is 0.
  const waiting = withStatus(appeals.data ?? [], "pending").length;
  return (
    <AdminPage
      title="Content Appeals"
      subtitle="Review user appeals for rejected content"
      icon={Scale}
      actions={
        <>
          <CountBadge count={waiting} of="pending" variant="medium" />
          <RefreshButton reads={[appeals]} />
        </>
      }
    >
      <div>
        <FilterSelect name="Filter appeals by status" value={status} options={reviewStatusOptions} onChange={choose} />
      </div>
      <QueryView query={appeals} loading={<PageSpinner />}>
        {(rows) => (
          <CardList
            name="Appeals"
            rows={rows}
            empty={
              <EmptyState
                icon={Scale}
                title="No Appeals"
                text={status === "pending" ? "No pending appeals to review." : "No appeals found with this filter."}
              />
            }
          >
            {(appeal) => <AppealCard appeal={appeal} onDecide={setDecision} />}
          </CardList>
        )}
      </QueryView>
      {decision && <AppealDecisionDialog decision={decision} onClose={() => setDecision(undefined)} />}
    </AdminPage>
  );
}
