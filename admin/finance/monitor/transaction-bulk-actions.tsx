/*
 * Offers to approve, reject or refund all selected payments from one menu. Approving and rejecting
 * start as soon as they are chosen, while a refund first asks in a dialog. All three end in the
 * same function, with another status and another word for the result. The selection belongs to the
 * parent, which learns through onDone that the change succeeded.
 */
import { Ban, Check, ChevronDown, RotateCcw } from "lucide-react";
import { useState } from "react";
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from "~/ui/dropdown-menu";
import { counted } from "~/ui/format/counts";
import { useChangeTransactions } from "../payment-transactions";

interface TransactionBulkActionsProps {
  /** The selected payments, also those that aren't on the shown page. */
  selected: ReadonlySet<string>;
  onDone: () => void;
}

/** Does the same with all selected payments, whatever their status. Their payers aren't told. */
export function TransactionBulkActions({ selected, onDone }: TransactionBulkActionsProps) {
  const [isAsking, ask] = useState(false);
  const { isPending, mutate } = useChangeTransactions();
  // The status is the value for the ledger and the other text the word for the outcome, and the
  // two differ: a rejection passes "failed" and "Rejected".
  const set = (status: string, done: string) =>
    mutate(
      { ids: selected, status, done },
      {
        // Runs after a success only, so a failed refund leaves the dialog open and the selection
        // untouched for another try. After an approval or a rejection, closing the dialog changes
        // nothing, as it wasn't open.
        onSuccess: () => {
          ask(false);
          onDone();
        },
      },
    );
  return (
    <>
      <BulkBar count={selected.size}>
        <DropdownMenu>
          <DropdownMenuTrigger asChild>
            <Button variant="outline" disabled={isPending}>
              Bulk Actions <ChevronDown aria-hidden />
            </Button>
          </DropdownMenuTrigger>
          <DropdownMenuContent align="end">
            <DropdownMenuItem className="text-success" onSelect={() => set("success", "Approved")}>
              <Check aria-hidden /> Approve Selected
            </DropdownMenuItem>
            <DropdownMenuItem className="text-sell" onSelect={() => set("failed", "Rejected")}>
              <Ban aria-hidden /> Reject Selected
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => ask(true)}>
              <RotateCcw aria-hidden /> Refund Selected
            </DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
      </BulkBar>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={ask}
        title="Confirm Refund"
        text={`Are you sure you want to refund ${counted(selected.size, "payment")}?`}
        confirm="Refund Selected"
        busy="Processing..."
        isBusy={isPending}
        onConfirm={() => set("refunded", "Refunded")}
      />
    </>
  );
}
