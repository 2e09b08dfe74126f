/*
 * Tabulates how many losses in a row lead to each drawdown, for several risks per trade. Cells and
 * footnote are computed by the same function, so they can't disagree.
 */
import { TableCard } from "~/tools/calculator/table-card";
import { TableCell, TableRow } from "~/ui/table";
import { lossesTo } from "./drawdown";
import { drawdownSeverity } from "./severity";

/**
 * Each risk makes one row. At 2%, a drawdown of 10% takes 5.2 losses by the formula, which is
 * rounded up to 6.
 */
const risks = [0.5, 1, 2, 3, 5];
/**
 * Headings and cells both run through this list, which keeps the columns aligned when a level is
 * added.
 */
const thresholds = [10, 20, 30, 50];

/** How many losses in a row an account survives, by the risk of each trade. */
export const ThresholdTable = () => (
  <TableCard
    title="Consecutive Losses to Hit Drawdown Thresholds"
    line="How many losses in a row before you reach each drawdown level"
    columns={["Risk/Trade", ...thresholds.map((threshold) => `${threshold}% DD`)]}
    foot={
      <p className="text-sm text-muted-foreground">
        At 1% risk it takes {lossesTo(20, 1)} losses in a row to lose 20%, at 5% only {lossesTo(20, 5)}: lower risk buys
        more room to recover.
      </p>
    }
  >
    {risks.map((risk) => (
      <TableRow key={risk}>
        <TableCell className="font-semibold">{risk}%</TableCell>
        {thresholds.map((threshold) => (
          <TableCell key={threshold} className={drawdownSeverity(threshold).text}>
            {lossesTo(threshold, risk)} losses
          </TableCell>
        ))}
      </TableRow>
    ))}
  </TableCard>
);
