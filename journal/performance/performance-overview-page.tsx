/*
 * Puts the main figures of the analysed trades at the top, with their spread over R multiples,
 * sessions and risk levels below. All the cards get the same `trades`, and each computes its own
 * groups from them. The export is the exception: it gets `read.journal`, which may still be
 * undefined, and picks the closed trades itself.
 */
import { Activity } from "lucide-react";
import { useMemo } from "react";
import { profitColor } from "~/signals/signal-colors";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { plainPercent } from "~/ui/format/percent";
import { AnalyticsPage, useAnalysedTrades } from "../analytics-page";
import { signedR } from "../r-multiple";
import { followedSignal } from "../trade-journal";
import { computeMaxDrawdown, groupStats } from "../trade-statistics";
import { ExportTrades } from "./export-trades";
import { MultipleDistribution } from "./multiple-distribution";
import { RiskLevels } from "./risk-levels";
import { SessionList } from "./session-list";

/** What the signals that a user has followed brought them. */
export function PerformanceOverviewPage() {
  // The same filter as on the execution page, so both pages speak of the same trades.
  const read = useAnalysedTrades(followedSignal);
  const { trades } = read;
  // The average can be null, which `signedR` and `profitColor` must both accept; the win rate is a
  // plain number in percent.
  const { totalR, winRate, avgR } = useMemo(() => groupStats(trades), [trades]);
  // This figure is in percent while its neighbours are in R, so it can't be set against Total R.
  // Its tile has a note for that reason.
  const drawdown = useMemo(() => computeMaxDrawdown(trades), [trades]);
  return (
    <AnalyticsPage
      title="Performance Overview"
      icon={Activity}
      subject="performance overview"
      read={read}
      actions={<ExportTrades journal={read.journal} />}
      links={[
        ["/journal/analytics/execution", "Execution Analysis", "Review your trading discipline"],
        ["/journal/analytics/provider-fit", "Provider Fit", "Find your best matches"],
      ]}
    >
      <FigureRow>
        <FigureTile label="Total R" value={signedR(totalR)} className={profitColor(totalR)} />
        <FigureTile label="Win Rate" value={plainPercent(winRate, 1)} />
        <FigureTile label="Avg R" value={signedR(avgR)} className={profitColor(avgR)} />
        <FigureTile
          label="Max Drawdown"
          value={plainPercent(drawdown)}
          note="Percent × size, from the best result so far"
          className="text-sell"
        />
      </FigureRow>
      <MultipleDistribution trades={trades} />
      <div className="grid gap-4 lg:auto-cols-fr lg:grid-flow-col">
        <SessionList trades={trades} />
        <RiskLevels trades={trades} />
      </div>
    </AnalyticsPage>
  );
}
