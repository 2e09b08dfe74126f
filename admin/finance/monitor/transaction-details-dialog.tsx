/*
 * Shows one transaction in full and offers the decisions that its status allows. The conditions
 * are those of the buttons in the table's rows, so a change to one has to be made in both places;
 * only the reminder isn't offered here. A press reports the action through onReview and changes
 * nothing itself. The dialog is open for as long as it is rendered, so the parent closes it by no
 * longer rendering it.
 */
import { Ban, Check, RotateCcw } from "lucide-react";
import { Detail } from "~/admin/detail";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle, focusPanel } from "~/ui/dialog";
import { exactTime } from "~/ui/format/dates";
import { DecideLink } from "../decide-link";
import type { PaymentTransaction } from "../payment-transactions";
import { PaymentBadge } from "./payment-badge";
import type { ReviewAction } from "./payment-notices";
import { amountOf, RiskBadge } from "./transaction-columns";

interface TransactionDetailsDialogProps {
  transaction: PaymentTransaction;
  /**
   * Gets the action alone, since the parent knows which transaction it passed in.
   */
  onReview: (action: ReviewAction) => void;
  onClose: () => void;
}

export function TransactionDetailsDialog({ transaction, onReview, onClose }: TransactionDetailsDialogProps) {
  // The two risk fields appear under the same condition as the badge in RiskBadge. Without that
  // condition, a "low" level would leave a label with nothing beside it.
  const { transaction_id, payment_id, status, payment_method, user_name, created_at, risk_level, risk_reason } =
    transaction;
  // With isAsStored the status keeps its stored spelling, and an unknown one gets an outline
  // instead of the warning colour that it has in the table.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent aria-describedby={undefined} onOpenAutoFocus={focusPanel}>
        <DialogHeader>
          <DialogTitle>Transaction Details</DialogTitle>
        </DialogHeader>
        <dl className="grid grid-cols-2 gap-4">
          <Detail name="Transaction ID">
            <span className="font-mono">{transaction_id}</span>
          </Detail>
          <Detail name="Status">
            <PaymentBadge status={status} isAsStored />
          </Detail>
          <Detail name="Amount">
            <span className="figure font-semibold">{amountOf(transaction)}</span>
          </Detail>
          <Detail name="Payment Method">
            <span className="capitalize">{payment_method || "—"}</span>
          </Detail>
          <Detail name="User">{user_name || "Unknown"}</Detail>
          <Detail name="Date">{exactTime(created_at)}</Detail>
          {risk_level && risk_level !== "low" && (
            <>
              <Detail name="Risk Level">
                <RiskBadge level={risk_level} />
              </Detail>
              <Detail name="Risk Reason">{risk_reason || "—"}</Detail>
            </>
          )}
        </dl>
        <DialogFooter>
          {status === "pending" && payment_id && <DecideLink />}
          {status === "pending" && payment_id === null && (
            <>
              <Button variant="outline" onClick={() => onReview("reject")}>
                <Ban aria-hidden /> Reject
              </Button>
              <Button onClick={() => onReview("approve")}>
                <Check aria-hidden /> Approve
              </Button>
            </>
          )}
          {status === "success" && (
            <Button variant="outline" onClick={() => onReview("refund")}>
              <RotateCcw aria-hidden /> Refund
            </Button>
          )}
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
