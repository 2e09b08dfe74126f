/*
 * Describes the table of provider applications and works out how far the linking of an applicant's
 * account has got. The cells derive what they show from their row and keep no state. The last
 * column hands its whole row to the caller's `open`, which decides what happens then.
 */
import { dayColumn } from "~/admin/day-column";
import { withoutBlanks } from "~/provider/application/without-blanks";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { StatusBadge } from "~/ui/status-badge";
import type { ProviderApplication } from "./application-reads";
import { applicationLooks, applicationStatus } from "./application-status";

type Account = Pick<ProviderApplication, "myfxbook_verified" | "myfxbook_url">;

/**
 * The verified mark wins, even where the address is missing. Without the mark, a null or empty
 * address means "Not Linked". The exported file writes these words too, so a new wording changes
 * both.
 */
export function accountState({ myfxbook_verified, myfxbook_url }: Account): "Verified" | "Pending" | "Not Linked" {
  if (myfxbook_verified) return "Verified";
  return myfxbook_url ? "Pending" : "Not Linked";
}

/**
 * Needs an entry for each word that `accountState` returns, since the badge finds its variant by
 * it.
 */
const accountLooks = { Verified: "success", Pending: "warning", "Not Linked": "muted" } as const;

export const applicationColumns = (open: (row: ProviderApplication) => void): Column<ProviderApplication>[] => [
  {
    head: "Applicant",
    cell: (row) => (
      <>
        <span className="block font-medium text-foreground">{row.applicant_name}</span>
        <span className="block text-muted-foreground">{row.email}</span>
      </>
    ),
  },
  dayColumn("Submission Date", ({ submitted_at }) => submitted_at),
  {
    head: "Status",
    cell: (row) => <StatusBadge status={applicationStatus(row.status)} looks={applicationLooks} />,
  },
  {
    head: "MyFXBook",
    cell: (row) => <Badge variant={accountLooks[accountState(row)]}>{accountState(row)}</Badge>,
  },
  {
    head: "Experience",
    from: "lg",
    cell: (row) => <span className="line-clamp-1 max-w-80 text-muted-foreground">{withoutBlanks(row.experience)}</span>,
  },
  {
    head: "Actions",
    isEnd: true,
    cell: (row) => (
      <Button variant="outline" size="sm" aria-label={`View ${row.applicant_name}`} onClick={() => open(row)}>
        View
      </Button>
    ),
  },
];
