/*
 * Lists the balance after each loss of a simulated streak, below a fixed row for the start. A long
 * streak is cut to its first rows until the visitor asks for the rest. The steps come in ready,
 * and each row's colour, label and badge are derived from its drawdown.
 */
import { ChevronDown, ChevronUp } from "lucide-react";
import { useState } from "react";
import { TableCard } from "~/tools/calculator/table-card";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { TableCell, TableRow } from "~/ui/table";
import type { simulateLosses } from "./drawdown";
import { drawdownSeverity, severityBadge } from "./severity";
import type { Figures } from "./use-device-figures";

/**
 * With 8 losses or fewer there is no button, as nothing is held back. With 20, the first 8 are
 * shown and the button offers all 20.
 */
const shownAtFirst = 8;

interface LossTableProps {
  start: number;
  /**
   * Derived from the simulation's return type, as the type of a step isn't exported. NonNullable
   * removes the null that stands for invalid input.
   */
  steps: NonNullable<ReturnType<typeof simulateLosses>>["steps"];
  figure: Figures;
}

/** The balance after each loss. */
export function LossTable({ start, steps, figure }: LossTableProps) {
  // Stays as chosen while the steps change, and starts again at false when the table is unmounted
  // and comes back.
  const [isWhole, setWhole] = useState(false);
  const Chevron = isWhole ? ChevronUp : ChevronDown;
  return (
    <TableCard
      title="Loss-by-Loss Breakdown"
      columns={["#", "Loss Amount", "Balance After", "Drawdown", "Status"]}
      foot={
        steps.length > shownAtFirst && (
          <Button variant="outline" aria-expanded={isWhole} onClick={() => setWhole(!isWhole)} className="w-full">
            {isWhole ? "Show Less" : `Show All ${steps.length} Steps`}
            <Chevron aria-hidden />
          </Button>
        )
      }
    >
      <TableRow>
        <TableCell>0</TableCell>
        <TableCell>—</TableCell>
        <TableCell>${figure(start)}</TableCell>
        <TableCell className="text-buy">0.0%</TableCell>
        <TableCell>
          <Badge variant="success" className="font-sans">
            Start
          </Badge>
        </TableCell>
      </TableRow>
      {steps.slice(0, isWhole ? undefined : shownAtFirst).map(({ loss, lossAmount, balance, drawdownPct }) => {
        // Graded by the unrounded drawdown, so a row at 29.97% reads "-30.0%" and still says
        // "Warning".
        const { label, text } = drawdownSeverity(drawdownPct);
        return (
          <TableRow key={loss}>
            <TableCell>{loss}</TableCell>
            <TableCell className="text-sell">-${figure(lossAmount)}</TableCell>
            <TableCell>${figure(balance)}</TableCell>
            <TableCell className={text}>-{figure(drawdownPct, 1)}%</TableCell>
            <TableCell>
              <Badge variant={severityBadge(drawdownPct)} className="font-sans">
                {label}
              </Badge>
            </TableCell>
          </TableRow>
        );
      })}
    </TableCard>
  );
}
