/*
 * Sums up the journal in a folding panel. Its head shows the win rate, the total profit and, on
 * wider screens, the numbers of wins and losses, while the unfolded part adds the counts by
 * visibility and the average R-multiple. Everything is computed from the `entries` passed in, so
 * the figures follow each change to them.
 */
import { TrendingDown, TrendingUp } from "lucide-react";
import { signedR } from "~/journal/r-multiple";
import { SummaryFigure } from "~/journal/summary-figure";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { withUnit } from "~/journal/trade-result";
import { summarizeTrades, sumOf } from "~/journal/trade-statistics";
import { profitColor } from "~/signals/signal-colors";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { FoldingPanel } from "~/ui/folding-panel";
import { grouped } from "~/ui/format/counts";
import { signedAmount } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";

/** The figures of all entries, whatever the filters. */
export function JournalStatistics({ entries }: { entries: TradeJournalEntry[] }) {
  const { total, wins, losses, winRate, avgR } = summarizeTrades(entries);
  // A provider's entries hold their profit in percent, as `journalRow` writes it. That is why the
  // sum gets a percent sign below, although it is formatted as an amount.
  const profit = sumOf(entries);
  // Private entries aren't counted separately but are the rest: a total of 12 with 5 public ones
  // shows 7 private.
  const publicCount = entries.filter((entry) => entry.is_public).length;
  return (
    <FoldingPanel
      head={
        <span className="flex flex-wrap items-center gap-x-6 text-foreground">
          <SummaryFigure label="Win Rate" value={plainPercent(winRate)} />
          <SummaryFigure
            label="Total P&L"
            value={withUnit(signedAmount(profit, 0), "%")}
            className={profitColor(profit)}
          />
          <span className="figure flex items-center gap-1 font-bold text-buy max-md:hidden">
            <TrendingUp role="img" aria-label="Wins" className="size-3.5" />
            {grouped(wins)}
          </span>
          <span className="figure flex items-center gap-1 font-bold text-sell max-md:hidden">
            <TrendingDown role="img" aria-label="Losses" className="size-3.5" />
            {grouped(losses)}
          </span>
        </span>
      }
    >
      <FigureRow className="grid-cols-2 md:grid-cols-4">
        <FigureTile label="Total Entries" value={total} />
        <FigureTile label="Public" value={publicCount} />
        <FigureTile label="Private" value={total - publicCount} />
        <FigureTile label="Avg R-Multiple" value={signedR(avgR)} className={profitColor(avgR)} />
      </FigureRow>
    </FoldingPanel>
  );
}
