/*
 * Shows for a fixed range of drawdowns the gain that each one needs, with an example in dollars
 * and a severity. Nothing here depends on the visitor's input except the number format that is
 * passed in. The loss and the gain are coloured on separate scales, so one row can show two
 * colours.
 */
import { NoteBox } from "~/site/content/text-blocks";
import { TableCard } from "~/tools/calculator/table-card";
import { Badge } from "~/ui/badge";
import { TableCell, TableRow } from "~/ui/table";
import { recoveryFrom } from "./drawdown";
import { alarming, caution, drawdownSeverity, severityBadge } from "./severity";
import type { Figures } from "./use-device-figures";

/**
 * Must stay below 100, where nothing would be left and the gain would divide by zero.
 */
const drawdowns = [5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90];

/**
 * Grades the gain, not the loss: 25% belongs to a drawdown of 20%, and 100% to one of 50%. A
 * drawdown of 15% needs 17.6% and stays green.
 */
function colourOf(recovery: number): string {
  if (recovery >= 100) return "text-sell";
  if (recovery >= 50) return alarming;
  return recovery >= 25 ? caution : "text-buy";
}

/** The gain that each drawdown asks for. */
export const RecoveryTable = ({ figure }: { figure: Figures }) => (
  <TableCard
    title="Drawdown vs. Recovery Required"
    line="Why losses hurt more than gains help"
    columns={["Drawdown", "Recovery Needed", ["Example ($10,000)", "max-sm:hidden"], "Severity"]}
    foot={
      <NoteBox title="The recovery curve is exponential, not linear">
        A 10% loss needs an 11.1% gain. A 50% loss needs a 100% gain. A 90% loss needs a 900% gain. The deeper the hole,
        the harder it is to climb out.
      </NoteBox>
    }
  >
    {drawdowns.map((drawdown) => {
      const recovery = recoveryFrom(drawdown);
      // A drawdown of 30% leaves 7,000 of the 10,000. The missing 3,000 are 42.9% of that, which
      // matches the gain in the column before.
      const left = 10_000 * (1 - drawdown / 100);
      const { label, text } = drawdownSeverity(drawdown);
      return (
        <TableRow key={drawdown}>
          <TableCell className={text}>-{drawdown}%</TableCell>
          <TableCell className={colourOf(recovery)}>+{figure(recovery, 1)}%</TableCell>
          <TableCell className="text-muted-foreground max-sm:hidden">
            ${figure(left, 0)} → needs +${figure(10_000 - left, 0)}
          </TableCell>
          <TableCell>
            <Badge variant={severityBadge(drawdown)} className="font-sans">
              {label}
            </Badge>
          </TableCell>
        </TableRow>
      );
    })}
  </TableCard>
);
