/*
 * Shows how risky the followed providers' signals have been together: a score, drawdowns, streaks
 * and the profit factor. All figures come from a single calculation over the signals, and this
 * card only chooses their signs, colours and rounding.
 */
import { useMemo } from "react";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { Progress } from "~/ui/progress";
import type { PortfolioSignal } from "./build-portfolio";
import { portfolioRiskMetrics, riskScoreLevel } from "./risk-metrics";

/**
 * Goes by the unrounded factor, while the card prints two decimals: 1.496 reads "1.50" but still
 * has the middle colour. Exactly 1.5 and exactly 1 belong to the better level.
 */
const factorColor = (factor: number) => (factor >= 1.5 ? "text-buy" : factor >= 1 ? "text-primary" : "text-sell");

export function PortfolioRiskMetrics({ signals }: { signals: PortfolioSignal[] }) {
  const metrics = useMemo(() => portfolioRiskMetrics(signals), [signals]);
  // The score rises with the risk, but the bar shows what is left up to 100: a score of 30 fills
  // it to 70. Drawdowns are held as positive numbers and negated for display, so 12.5 appears as a
  // loss of 12.5%. The comparison with 10 therefore uses the positive number, and a current
  // drawdown of exactly 10 isn't red yet.
  const { riskScore, profitFactor, currentDrawdown } = metrics;
  // Wording and colour come from one level, so they can't disagree. They go by the exact score,
  // whereas the text below the bar rounds it to whole points.
  const level = riskScoreLevel(riskScore);
  return (
    <Card>
      <CardHeader>
        <CardTitle>Risk Metrics</CardTitle>
      </CardHeader>
      <CardContent className="flex flex-col gap-2">
        <div className="flex flex-col gap-2 rounded-sm bg-secondary/50 p-3">
          <div className="flex items-baseline justify-between gap-2">
            <span className="text-xs text-muted-foreground">Overall Risk Score</span>
            <strong className={cn("text-sm", level.className)}>{level.label}</strong>
          </div>
          <Progress value={100 - riskScore} aria-label="Distance from the highest risk" />
          <p className="text-xs text-muted-foreground">{riskScore.toFixed(0)}/100 risk points</p>
          <p className="text-xs text-muted-foreground">
            The signals of the providers you follow, tracked or not: fewer points and a fuller bar are safer
          </p>
        </div>
        <FigureRow className="grid-cols-2">
          <FigureTile label="Max Drawdown" value={plainPercent(-metrics.maxDrawdown, 1)} className="text-sell" />
          <FigureTile
            label="Current DD"
            value={plainPercent(-currentDrawdown, 1)}
            className={currentDrawdown > 10 ? "text-sell" : "text-muted-foreground"}
          />
          <FigureTile label="Best Win Streak" value={metrics.winStreak} className="text-buy" />
          <FigureTile label="Worst Loss Streak" value={metrics.lossStreak} className="text-sell" />
        </FigureRow>
        <p className="text-xs text-muted-foreground">
          Drawdowns are shares of the best result so far: -100% when all of it is lost again
        </p>
        <div className="flex flex-col gap-1 rounded-sm bg-secondary/50 p-3">
          <div className="flex items-baseline justify-between gap-2">
            <span className="text-xs text-muted-foreground">Profit Factor</span>
            <strong className={cn("figure text-xl leading-6", factorColor(profitFactor))}>
              {profitFactor.toFixed(2)}
            </strong>
          </div>
          <div className="flex justify-between gap-2 text-xs text-muted-foreground">
            <span>Avg Win: {signedPercent(metrics.avgWin)}</span>
            <span>Avg Loss: {signedPercent(metrics.avgLoss)}</span>
          </div>
        </div>
      </CardContent>
    </Card>
  );
}
