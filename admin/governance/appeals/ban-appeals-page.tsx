import { useQuery } from "@tanstack/react-query";
import { Gavel, UserLock } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { ChoiceBar } from "~/ui/choice-bar";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { AppealCard } from "./appeal-card";
import { AppealDecision } from "./appeal-decision";
import { appealsFound, banAppeals, type Decision } from "./ban-appeals";

export function BanAppealsPage() {
  const appeals = useQuery(banAppeals);
  const [{ search, status }, choose] = useState({ search: "", status: "pending" });
  const [decision, setDecision] = useState<Decision>();
  const waiting = appeals.data?.filter((appeal) => appeal.status === "pending").length ?? 0;
  return (
    <AdminPage
      title="Ban Appeals"
      subtitle="Review and manage user ban appeal requests"
      icon={Gavel}
      actions={
        <Button asChild variant="outline" size="sm">
          <Link to="/admin/permissions">
            <UserLock aria-hidden />
            User Permissions
          </Link>
        </Button>
      }
    >
      <div className="flex flex-wrap gap-3">
        <SearchField
          name="Search by user name"
          placeholder="Search by user name..."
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
                {waiting > 0 && <Badge variant="destructive">{grouped(waiting)}</Badge>}
              </>,
            ],
            ["approved", "Approved"],
            ["rejected", "Rejected"],
            ["all", "All"],
          ]}
          className="max-sm:w-full"
        />
      </div>
      <QueryView query={appeals} loading={<PageSpinner label="Loading appeals" />}>
        {(all) => {
          const found = appealsFound(all, search, status);
          return found.length === 0 ? (
            <EmptyState icon={Gavel} title="No appeals found" />
          ) : (
            <ul className="flex flex-col gap-3">
              {found.map((appeal) => (
                <li key={appeal.id}>
                  <AppealCard appeal={appeal} onDecide={setDecision} />
                </li>
              ))}
            </ul>
          );
        }}
      </QueryView>
      {decision && <AppealDecision decision={decision} onClose={() => setDecision(undefined)} />}
    </AdminPage>
  );
}
