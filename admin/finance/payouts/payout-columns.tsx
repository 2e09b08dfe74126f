/*
 * Defines the columns of the payout table, from the provider and the amount to what staff can do
 * next. The action buttons don't change a payout: they pass it with an action to `onAsk`, and the
 * caller shows the question. Which buttons appear depends on the status alone.
 */
import { Check, Copy, X } from "lucide-react";
import { dayColumn } from "~/admin/day-column";
import { nameOf } from "~/admin/people-of";
import { copyAndSay } from "~/core/copy-and-say";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { shortDollars } from "~/ui/format/money";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { RowIcon } from "../row-icon";
import type { PayoutQuestion, PayoutRequest } from "./payout-requests";

/**
 * An approved payout reads "Processing", because approval only starts the payment. That the money
 * was sent is recorded by a later step, which sets "completed".
 */
const looks: StatusLooks = {
  pending: ["Pending", "default"],
  approved: ["Processing", "forex"],
  completed: ["Completed", "success"],
  rejected: ["Rejected", "destructive"],
};

/**
 * This is a function because the buttons in the last column need the caller's callback.
 */
export const payoutColumns = (onAsk: (question: PayoutQuestion) => void): Column<PayoutRequest>[] => [
  dayColumn("Date", ({ created_at }) => created_at),
  {
    head: "Provider",
    cell: ({ profiles }) => <span className="font-medium text-foreground">{nameOf(profiles, "Unknown")}</span>,
  },
  {
    head: "Amount",
    cell: ({ amount }) => <span className="figure font-bold text-foreground">{shortDollars(amount)}</span>,
  },
  { head: "Crypto", cell: ({ crypto_type }) => <Badge variant="outline">{crypto_type}</Badge> },
  {
    head: "Wallet",
    cell: ({ wallet_address, notes }) => (
      <>
        <Wallet address={wallet_address} />
        {/* The notes can hold a memo, without which the coins can be lost. */}
        {notes && <span className="block max-w-56 wrap-anywhere text-foreground">{notes}</span>}
      </>
    ),
  },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} /> },
  { head: "Actions", isEnd: true, cell: (payout) => buttonsFor(payout, onAsk) },
];

/**
 * Shows the beginning of the address, which is enough to recognise it, and a button that copies all of it for the
 * payment.
 */
const Wallet = ({ address }: { address: string }) => (
  <span className="inline-flex items-center gap-1">
    <code title={address} className="font-mono whitespace-nowrap">
      {address.slice(0, 12)}...
    </code>
    <Button
      variant="ghost"
      size="icon-sm"
      title="Copy wallet address"
      aria-label="Copy wallet address"
      onClick={() => copyAndSay(address, "Wallet address copied")}
    >
      <Copy aria-hidden />
    </Button>
  </span>
);

/**
 * Offers the next step on the way from "pending" through "approved" to "completed". A pending
 * payout can be approved or rejected; an approved one can only be completed, so there is no
 * rejecting once processing has begun. Each button passes on the whole payout, which the dialog
 * needs for the amount, the wallet and the status it was seen with.
 */
function buttonsFor(payout: PayoutRequest, onAsk: (question: PayoutQuestion) => void) {
  if (payout.status === "approved") {
    return (
      <Button
        variant="outline"
        title="Mark as Completed"
        className="border-buy/40 text-buy"
        onClick={() => onAsk({ payout, action: "complete" })}
      >
        <Check aria-hidden />
        Complete
      </Button>
    );
  }
  // Has to come after the check for "approved", which it would otherwise swallow. Completed,
  // rejected and unknown statuses leave the cell empty.
  if (payout.status !== "pending") return null;
  // Both icon buttons get the provider's name, so the same action can be told apart from row to
  // row.
  const of = nameOf(payout.profiles, "Unknown");
  return (
    <>
      <RowIcon
        icon={Check}
        tone="buy"
        name="Approve & Initiate"
        of={of}
        onClick={() => onAsk({ payout, action: "approve" })}
      />
      <RowIcon icon={X} tone="sell" name="Reject" of={of} onClick={() => onAsk({ payout, action: "reject" })} />
    </>
  );
}
