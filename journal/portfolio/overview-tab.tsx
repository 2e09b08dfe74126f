/*
 * Puts the portfolio's totals above three cards that work out their own figures from the single
 * signals. The totals come ready-made in `stats`, while the cards share one flat list gathered
 * from the providers.
 */
import { useMemo } from "react";
import { profitColor } from "~/signals/signal-colors";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { AssetAllocationCard } from "./asset-allocation-card";
import type { PortfolioData } from "./build-portfolio";
import { EquityCurveCard } from "./equity-curve-card";
import { PortfolioRiskMetrics } from "./portfolio-risk-metrics";

/** What the signals of all followed providers have brought together. */
export function OverviewTab({ portfolio: { providers, stats } }: { portfolio: PortfolioData }) {
  // Memoized because the cards' own memos depend on this array's identity. It runs provider by
  // provider, so it is newest first only within each of them. Signals of a provider whose profile
  // can't be read are missing here but count in `stats`: the tile can say 5 signals while the
  // cards work with 4.
  const signals = useMemo(() => providers.flatMap((provider) => provider.signals), [providers]);
  return (
    <div className="flex flex-col gap-3">
      <FigureRow className="grid-cols-3 lg:grid-cols-6">
        <FigureTile label="Providers" value={stats?.totalProviders ?? null} />
        <FigureTile label="Avg Win Rate" value={stats && plainPercent(stats.avgWinRate, 1)} />
        <FigureTile label="Signals" value={stats?.totalSignals ?? null} />
        <FigureTile
          label="P&L"
          value={stats && signedPercent(stats.totalPnl)}
          className={profitColor(stats?.totalPnl ?? null)}
        />
        <FigureTile label="Wins" value={stats?.winningSignals ?? null} className="text-buy" />
        <FigureTile label="Losses" value={stats?.losingSignals ?? null} className="text-sell" />
      </FigureRow>
      <p className="text-xs text-muted-foreground">
        All signals of the providers you follow since their first one, tracked or not
      </p>
      <EquityCurveCard signals={signals} />
      <div className="grid grid-cols-1 gap-3 lg:grid-cols-2">
        <AssetAllocationCard signals={signals} />
        <PortfolioRiskMetrics signals={signals} />
      </div>
    </div>
  );
}
