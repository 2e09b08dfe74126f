/*
 * Shows the projected months as a table that the visitor can open and close, with milestone months
 * marked. The rows arrive computed and rounded to cents, so all that happens here is formatting
 * and the choice of columns. The open state lives in the component and is handed to the card
 * together with the button that flips it.
 */
import { Flag } from "lucide-react";
import { useState } from "react";
import { money } from "~/tools/calculator/figures";
import { TableCard } from "~/tools/calculator/table-card";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { TableCell, TableRow } from "~/ui/table";
import type { Growth } from "./growth";

interface MonthTableProps {
  /**
   * Taken from the projection's result type, so a change to the row's fields shows up here as a
   * type error.
   */
  rows: Growth["rows"];
  /**
   * Decides on both the heading and the cell of the withdrawal column. The two must go by the same
   * flag, or the figures would stand under the wrong headings.
   */
  hasWithdrawals: boolean;
  milestoneMonths: Set<number>;
}

/** Every month in figures, for those who want to see them. */
export function MonthTable({ rows, hasWithdrawals, milestoneMonths }: MonthTableProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <TableCard
      title="Month-by-Month Breakdown"
      columns={["Month", "Starting", "Profit", "Contribution", ...(hasWithdrawals ? ["Withdrawal"] : []), "Ending"]}
      isOpen={isOpen}
      action={
        <Button variant="outline" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
          {isOpen ? "Hide Table" : "Show Table"}
        </Button>
      }
    >
      {rows.map(({ month, starting, profit, contribution, withdrawal, ending }) => {
        // Looked up by month number, so two thresholds passed in the same month still give one
        // flag.
        const isMilestone = milestoneMonths.has(month);
        return (
          <TableRow key={month} className={cn(month % 2 === 1 && "bg-muted/40", isMilestone && "bg-buy/10")}>
            <TableCell>
              <span className="flex items-center gap-1">
                {isMilestone && <Flag role="img" aria-label="Milestone" className="size-3 text-buy" />}
                {month}
              </span>
            </TableCell>
            <TableCell>{money(starting)}</TableCell>
            <TableCell className="text-buy">+{money(profit)}</TableCell>
            <TableCell>{contribution > 0 ? `+${money(contribution)}` : "—"}</TableCell>
            {hasWithdrawals && (
              <TableCell className="text-sell">{withdrawal > 0 ? `-${money(withdrawal)}` : "—"}</TableCell>
            )}
            <TableCell className="font-semibold">{money(ending)}</TableCell>
          </TableRow>
        );
      })}
    </TableCard>
  );
}
