/*
 * Lists provider violations and lets staff settle the pending ones. One query feeds the tiles and
 * the table, and both take a violation's state from its `status`. `ViolationButtons` moves a
 * pending row to "resolved" or "escalated", after which the row offers no more buttons. The
 * mutation names the table as changed so that what is shown can follow.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, Gavel } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { dayColumn } from "~/admin/day-column";
import { decide } from "~/admin/decide";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { newestRows } from "~/admin/newest-rows";
import { QueryTable } from "~/admin/query-table";
import { withStatus } from "~/admin/with-status";
import type { Tables } from "~/core/backend/database.gen";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { Column } from "~/ui/data-table";
import { titleCase } from "~/ui/format/capitalized";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { RowButtons } from "../row-buttons";
import { SeverityBadge } from "../severity-badge";

type Violation = Tables<"provider_violations">;

const newestViolations = newestRows("provider_violations", ["admin-enforcement-violations"], 50);

/**
 * The figures are counted from the rows that the query returned, not by the database. "Total
 * Violations" takes every status, so it can exceed the sum of the other three.
 */
const tiles: Tile<Violation[]>[] = [
  { label: "Total Violations", value: (violations) => violations.length },
  { label: "Pending Review", value: (violations) => withStatus(violations, "pending").length },
  { label: "Resolved", value: (violations) => withStatus(violations, "resolved").length },
  { label: "Escalated", value: (violations) => withStatus(violations, "escalated").length },
];

/**
 * "pending" has no entry, so it gets the `otherwise` look of the badge, as does any status not
 * named here.
 */
const looks: StatusLooks = {
  resolved: ["resolved", "success"],
  escalated: ["escalated", "destructive"],
};

const columns: Column<Violation>[] = [
  {
    head: "Type",
    cell: ({ violation_type }) => <span className="font-medium text-foreground">{titleCase(violation_type)}</span>,
  },
  { head: "Severity", cell: ({ severity }) => <SeverityBadge severity={severity} /> },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} otherwise="warning" /> },
  {
    head: "Description",
    // From the `xl` width on the text is cut to one line, so the title holds all of it. Null
    // becomes undefined there, which leaves the attribute out, while `||` shows "--" for null and
    // for an empty text alike.
    cell: ({ description }) => (
      <span title={description ?? undefined} className="block wrap-anywhere xl:max-w-[30vw] xl:truncate">
        {description || "--"}
      </span>
    ),
  },
  dayColumn("Date", ({ created_at }) => created_at),
  {
    head: "Actions",
    isEnd: true,
    // For any other status this yields false, which React renders as nothing.
    cell: (violation) => violation.status === "pending" && <ViolationButtons id={violation.id} />,
  },
];

function ViolationButtons({ id }: { id: string }) {
  // The key contains the violation's id, so the mutations of different rows have different keys,
  // unlike the approvals of testimonials, which share one.
  const change = useSingleMutation({
    mutationKey: ["provider_violations", id],
    mutationFn: async (status: "resolved" | "escalated", { client }) => {
      // "pending" goes along with the id as the state the row is expected to have, so the decision
      // rests on what the button was shown for. The result isn't returned, since nothing here uses
      // it.
      await decide("provider_violations", { id, status: "pending" }, { status }, client);
    },
    // The stored words are past participles and so fit the message as they are: "Violation
    // resolved".
    onSuccess: (_, status) => say("success", `Violation ${status}`),
    meta: { changes: ["provider_violations"], failed: "Failed to update violation" },
  });
  // The first word of each pair is the status to store, the second the button's label. The first
  // must be one that `mutationFn` takes.
  return (
    <RowButtons
      choices={[
        ["resolved", "Resolve"],
        ["escalated", "Escalate"],
      ]}
      change={change}
    />
  );
}

/** Which rules providers broke, and what became of it. */
export function EnforcementPage() {
  const violations = useQuery(newestViolations);
  return (
    <AdminPage title="Enforcement" subtitle="Provider violations and enforcement actions" icon={Gavel}>
      <FigureTiles query={violations} tiles={tiles} />
      <QueryTable
        title="Recent Violations"
        query={violations}
        columns={columns}
        empty={{ icon: CircleCheck, title: "No violations recorded" }}
      />
    </AdminPage>
  );
}
