/*
 * Builds the columns for a table of KYC submissions. A pending row shows its waiting time through
 * Wait, which marks the long waits, and a decided row shows a dash. Nothing is opened here: the
 * caller's open function receives the whole row when Review is pressed.
 */
import { Clock } from "lucide-react";
import { dayColumn } from "~/admin/day-column";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { titleCase } from "~/ui/format/capitalized";
import { StatusBadge } from "~/ui/status-badge";
import { daysPending, mostDaysPending } from "./kyc-figures";
import type { KycSubmission } from "./kyc-reads";
import { kycLooks } from "./kyc-status";

export const kycColumns = (open: (row: KycSubmission) => void): Column<KycSubmission>[] => [
  { head: "Name", cell: (row) => <span className="font-medium text-foreground">{row.full_name}</span> },
  { head: "Country", cell: (row) => row.country || "-" },
  { head: "Document Type", from: "md", cell: (row) => titleCase(row.id_document_type) },
  dayColumn("Submitted", ({ created_at }) => created_at),
  { head: "Pending", cell: (row) => (row.status === "pending" ? <Wait days={daysPending(row)} /> : "-") },
  { head: "Status", cell: (row) => <StatusBadge status={row.status} looks={kycLooks} /> },
  {
    head: "Actions",
    isEnd: true,
    // The label names the person, since "Review" alone would sound the same in each row to a
    // screen reader.
    cell: (row) => (
      <Button variant="outline" size="sm" aria-label={`Review ${row.full_name}`} onClick={() => open(row)}>
        Review
      </Button>
    ),
  },
];

/**
 * The limit itself still counts as in time: if mostDaysPending were 3, a wait of 3 days would be
 * plain "3d" and one of 4 days would get the badge.
 */
const Wait = ({ days }: { days: number }) =>
  days > mostDaysPending ? (
    <Badge variant="warning">
      <Clock aria-hidden className="size-3" />
      {days}d
    </Badge>
  ) : (
    `${days}d`
  );
