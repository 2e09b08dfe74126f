/*
 * Lists the refund requests with their totals and opens one of them for a decision. A single query
 * feeds the tiles, the table and the dialog, so all three show the same state of the queue. The
 * button in a row hands its id to the page, which looks the request up in the query's data and
 * mounts the dialog for it; closing clears the id again.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, Clock, DollarSign, HandCoins, Inbox, RotateCcw } from "lucide-react";
import { useState } from "react";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { nameOf, shortId } from "~/admin/people-of";
import { QueryTable } from "~/admin/query-table";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { capitalized } from "~/ui/format/capitalized";
import { timeAgo } from "~/ui/format/dates";
import { dollars } from "~/ui/format/money";
import { PaymentsSubNav } from "../payments-sub-nav";
import { isAskedTwice, type RefundRequest, refundAmount, refundRequests } from "./refund-requests";
import { RefundReviewDialog } from "./refund-review-dialog";
import { RefundStatusBadge } from "./refund-status-badge";

export function RefundsPage() {
  const requests = useQuery(refundRequests);
  // Holds the id and not the request itself, so the dialog gets the current row after each
  // refetch, with a changed status for instance.
  const [openedId, open] = useState<string>();
  // Undefined while nothing is opened, while the data is missing, or when the row is no longer in
  // the list; in each case no dialog is rendered.
  const opened = requests.data?.find(({ id }) => id === openedId);
  return (
    <PaymentsSubNav
      title="Refunds & Disputes"
      description="Process the 7-day money-back-guarantee queue. Crypto payouts are manual — paste the tx hash after sending."
      active="refunds"
    >
      <FigureTiles query={requests} tiles={tiles} className="grid-cols-2 sm:grid-cols-5" />
      <QueryTable
        title="Refund queue"
        query={requests}
        columns={columnsOf(open)}
        empty={{ icon: RotateCcw, title: "No refund requests yet." }}
      />
      {opened && (
        <RefundReviewDialog
          key={opened.id}
          request={opened}
          isAskedTwice={isAskedTwice(requests.data ?? [], opened)}
          onClose={() => open(undefined)}
        />
      )}
    </PaymentsSubNav>
  );
}

/**
 * Each tile computes its figure from the full list of requests. Rejected and cancelled ones have
 * no tile of their own, so "Total" can exceed the sum of the other three counts.
 */
const tiles: Tile<RefundRequest[]>[] = [
  { label: "Total", icon: Inbox, value: (requests) => requests.length },
  {
    label: "Pending",
    icon: Clock,
    value: (requests) => withStatus(requests, "pending").length,
    // Highlights the number only while something waits for a decision; with none pending this
    // gives false and so no class.
    look: (requests) => withStatus(requests, "pending").length > 0 && "text-primary",
  },
  { label: "Approved", icon: CircleCheck, value: (requests) => withStatus(requests, "approved").length },
  { label: "Paid", icon: HandCoins, value: (requests) => withStatus(requests, "paid").length },
  {
    label: "Total refunded (USD)",
    icon: DollarSign,
    // Adds up `amount_paid` of requests in status "paid" only. An approved request counts here
    // once its payout has been marked.
    value: (requests) => dollars(totalOf(withStatus(requests, "paid"), ({ amount_paid }) => amount_paid)),
  },
];

/**
 * A function because the last column needs the page's setter to open a row.
 */
const columnsOf = (onOpen: (id: string) => void): Column<RefundRequest>[] => [
  { head: "When", cell: ({ created_at }) => <span className="whitespace-nowrap">{timeAgo(created_at)}</span> },
  {
    head: "User",
    // A request may lack a user id; then the name stands alone, without the shortened id below it.
    cell: ({ person, user_id }) => (
      <>
        <span className="block font-medium text-foreground">{nameOf(person, "Unknown")}</span>
        {user_id && <span className="font-mono">{shortId(user_id)}</span>}
      </>
    ),
  },
  { head: "Tier", cell: (request) => <Badge variant="outline">{capitalized(request.subscription_tier)}</Badge> },
  {
    head: "Amount",
    cell: (request) => (
      <span className="whitespace-nowrap">
        <span className="figure font-bold text-foreground">{refundAmount(request)}</span>
        {request.payment_currency && <span className="text-muted-foreground"> ({request.payment_currency})</span>}
      </span>
    ),
  },
  {
    head: "Reason",
    // The text is cut to one line, so the `title` keeps the full reason within reach.
    cell: ({ reason }) => (
      <span title={reason} className="line-clamp-1 max-w-64 xl:max-w-md">
        {reason}
      </span>
    ),
  },
  { head: "Status", cell: ({ status }) => <RefundStatusBadge status={status} /> },
  {
    head: "Action",
    isEnd: true,
    // Offered in every status: the dialog itself decides whether the request can still be changed.
    cell: ({ id }) => (
      <Button variant="outline" size="sm" onClick={() => onOpen(id)}>
        Review
      </Button>
    ),
  },
];
