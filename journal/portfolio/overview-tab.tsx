import { CircleCheck, CircleX, Percent, Radio, TrendingDown, TrendingUp, Users } from "lucide-react";
import { useMemo } from "react";
import { FigureTile } from "~/discovery/figure-tile";
import { profitColor } from "~/signals/signal-colors";
import { grouped } from "~/ui/format/counts";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { AssetAllocationCard } from "./asset-allocation-card";
import type { PortfolioData } from "./build-portfolio";
import { EquityCurveCard } from "./equity-curve-card";
import { PortfolioRiskMetrics } from "./portfolio-risk-metrics";

/** What the newest signals of all followed providers have brought together. */
export function OverviewTab({ portfolio: { providers, stats } }: { portfolio: PortfolioData }) {
  const signals = useMemo(() => providers.flatMap(({ recentSignals }) => recentSignals), [providers]);
  const totalPnl = stats?.totalPnl ?? 0;
  return (
    <div className="flex flex-col gap-3">
      <dl className="grid grid-cols-2 gap-2 sm:gap-3 lg:grid-cols-4">
        <FigureTile icon={Users} label="Providers" value={grouped(stats?.totalProviders ?? 0)} />
        <FigureTile icon={Percent} label="Avg Win" value={plainPercent(stats?.avgWinRate ?? 0, 1)} />
        <FigureTile icon={Radio} label="Signals" value={grouped(stats?.totalSignals ?? 0)} />
        <FigureTile
          icon={totalPnl >= 0 ? TrendingUp : TrendingDown}
          label="P&L"
          value={signedPercent(totalPnl)}
          className={profitColor(totalPnl)}
        />
      </dl>
      <dl className="grid grid-cols-2 gap-2 sm:gap-3">
        <FigureTile icon={CircleCheck} label="Wins" value={grouped(stats?.winningSignals ?? 0)} className="text-buy" />
        <FigureTile icon={CircleX} label="Losses" value={grouped(stats?.losingSignals ?? 0)} className="text-sell" />
      </dl>
      <EquityCurveCard signals={signals} />
      <div className="grid grid-cols-1 gap-3 lg:grid-cols-2">
        <AssetAllocationCard signals={signals} />
        <PortfolioRiskMetrics signals={signals} />
      </div>
    </div>
  );
}
