/*
 * Shows the added-up counters of the cycles that were read as a row of tiles in one card. The sums
 * come ready from engineSummary, so this code only chooses labels and colours.
 */
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { TableCard } from "~/ui/table-card";
import type { engineSummary } from "./engine-summary";

interface CycleTotalsProps {
  /**
   * The number of cycles really read, which is below the read's limit while the table holds fewer.
   */
  count: number;
  summary: ReturnType<typeof engineSummary>;
}

/**
 * The limit itself is still fine: 5 source failures stay plain and 6 are coloured, while a limit
 * of 0 warns from the first one.
 */
const warnedAbove = (most: number, total: number) => (total > most ? "text-warning" : undefined);

export const CycleTotals = ({ count, summary }: CycleTotalsProps) => (
  <TableCard
    title={`Last ${count} cycles`}
    text="Signals don't expire by themselves, and the engine works at all hours: nothing is counted yet as expired, invalid or closed."
  >
    <FigureRow className="grid-cols-2 p-3 pt-0 sm:grid-cols-4 xl:grid-cols-8">
      <FigureTile label="Checked" value={summary.checked} />
      <FigureTile label="Activated" value={summary.activated} className="text-buy" />
      <FigureTile label="TP" value={summary.atTarget} className="text-buy" />
      <FigureTile label="SL" value={summary.atStop} className="text-sell" />
      <FigureTile label="Expired" value={summary.expired} />
      <FigureTile label="Invalid entry" value={summary.invalidEntry} className={warnedAbove(0, summary.invalidEntry)} />
      <FigureTile label="Market closed" value={summary.marketClosed} />
      <FigureTile
        label="Source fails"
        value={summary.sourceFailures}
        className={warnedAbove(5, summary.sourceFailures)}
      />
    </FigureRow>
  </TableCard>
);
