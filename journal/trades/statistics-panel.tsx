/*
 * Shows the totals of a journal twice within one FoldingPanel: as compact figures in its head, and
 * as a grid of tiles in its body. All numbers come from the summary the caller passes in, and
 * nothing is fetched or stored here. Profit and loss arrives as separate sums, each with its own
 * unit, which are formatted side by side and not added up.
 */
import { useSafeTranslations } from "~/core/translation";
import { profitColor } from "~/signals/signal-colors";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { FoldingPanel } from "~/ui/folding-panel";
import { grouped } from "~/ui/format/counts";
import { signedAmount } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { plainR } from "../r-multiple";
import { SummaryFigure } from "../summary-figure";
import { withUnit } from "../trade-result";
import type { JournalSummary } from "../trade-statistics";

/** The figures of all closed trades, whatever the filter. */
export function StatisticsPanel({ summary }: { summary: JournalSummary }) {
  const t = useSafeTranslations("journal");
  // winRate runs on a scale of 0 to 100: its tile passes winRate - 50 to profitColor, so 62 is
  // coloured as 12 and 45 as -5. With no trades the tile gets no colour, as a rate of 0 would
  // otherwise count as -50. An avgR of exactly 0 is hidden just like a missing one.
  const { total, wins, losses, totalPnl, winRate, avgR } = summary;
  // The first sum is read without a check, so the list must hold at least one entry even when
  // there are no closed trades. The second may be absent, which drops the figure for own trades
  // and the tail of the note.
  const [main, own] = totalPnl;
  const winRateLabel = t("stats.winRate", { defaultValue: "Win Rate" });
  return (
    <FoldingPanel
      head={
        <span className="flex flex-wrap items-center gap-x-6">
          <SummaryFigure label={winRateLabel} value={plainPercent(winRate)} />
          <SummaryFigure
            label={t("stats.totalPnl", { defaultValue: "P&L" })}
            value={withUnit(signedAmount(main.sum, 0), main.unit)}
            className={profitColor(main.sum)}
          />
          {own && (
            <SummaryFigure
              label="Own trades"
              value={withUnit(signedAmount(own.sum, 0), own.unit)}
              className={profitColor(own.sum)}
            />
          )}
          <SummaryFigure label={t("wins")} value={grouped(wins)} className="text-buy max-md:hidden" />
          <SummaryFigure label={t("losses")} value={grouped(losses)} className="text-sell max-md:hidden" />
          {Boolean(avgR) && (
            <SummaryFigure label="Avg R" value={plainR(avgR)} className={cn(profitColor(avgR), "max-lg:hidden")} />
          )}
        </span>
      }
    >
      <FigureRow className="grid-cols-2 md:grid-cols-4">
        <FigureTile label={t("stats.totalTrades", { defaultValue: "Total Trades" })} value={total} />
        <FigureTile
          label={winRateLabel}
          value={plainPercent(winRate, 1)}
          note="of all closed trades"
          className={total > 0 ? profitColor(winRate - 50) : undefined}
        />
        <FigureTile
          label={t("stats.totalPnl", { defaultValue: "Total P&L" })}
          value={withUnit(signedAmount(main.sum), main.unit)}
          note={
            main.unit === "%"
              ? `Percent × size of each signal${own ? `; own trades ${withUnit(signedAmount(own.sum), own.unit)}` : ""}`
              : undefined
          }
          className={profitColor(main.sum)}
        />
        <FigureTile label={`${t("wins")} / ${t("losses")}`} value={`${grouped(wins)} / ${grouped(losses)}`} />
      </FigureRow>
    </FoldingPanel>
  );
}
