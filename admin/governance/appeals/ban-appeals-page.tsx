/*
 * Lists the ban appeals, at first only the pending ones, and opens a dialog to decide them. The
 * appeals are read in one query, and search and status narrow them in memory. A card's button puts
 * a `Decision` into the page's state, which mounts the dialog; closing it clears that state again.
 */
import { useQuery } from "@tanstack/react-query";
import { Gavel, UserLock } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { CardList } from "~/admin/card-list";
import { ReviewFilters } from "~/admin/review-filters";
import { withStatus } from "~/admin/with-status";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { AppealCard } from "./appeal-card";
import { AppealDecision } from "./appeal-decision";
import { appealsFound, banAppeals, type Decision } from "./ban-appeals";

export function BanAppealsPage() {
  const appeals = useQuery(banAppeals);
  // The status "all" switches the status filter off in `appealsFound`; any other value has to
  // equal the stored status.
  const [filters, choose] = useState({ search: "", status: "pending" });
  // Undefined means that no dialog is open. Closing unmounts the dialog instead of hiding it, so
  // the next decision starts with a fresh mutation.
  const [decision, setDecision] = useState<Decision>();
  // Counted from the unfiltered list, so neither the search nor the chosen status changes it. It
  // is 0 until the appeals have been read.
  const waiting = withStatus(appeals.data ?? [], "pending").length;
  return (
    <AdminPage
      title="Ban Appeals"
      subtitle="Review and manage user ban appeal requests"
      icon={Gavel}
      actions={
        <Button asChild variant="outline">
          <Link to="/admin/permissions">
            <UserLock aria-hidden />
            User Permissions
          </Link>
        </Button>
      }
    >
      <ReviewFilters
        name="Search by user name"
        value={filters}
        onChange={choose}
        waiting={waiting}
        decided={[
          ["approved", "Approved"],
          ["rejected", "Rejected"],
        ]}
      />
      <QueryView query={appeals} loading={<PageSpinner label="Loading appeals" />}>
        {(all) => (
          <CardList
            name="Appeals"
            rows={appealsFound(all, filters.search, filters.status)}
            empty={<EmptyState icon={Gavel} title="No appeals found" />}
          >
            {(appeal) => <AppealCard appeal={appeal} onDecide={setDecision} />}
          </CardList>
        )}
      </QueryView>
      {decision && <AppealDecision decision={decision} onClose={() => setDecision(undefined)} />}
    </AdminPage>
  );
}
