/*
 * Shows one target as a panel that folds. The head carries what is needed to compare targets,
 * namely label, ratio and breakeven rate; the body adds the bar, the distances, the ring and the
 * table of expected values. Nothing is calculated here: the figures arrive finished in `result`
 * and are only formatted.
 */
import { plainFigure } from "~/tools/calculator/figures";
import { ResultRows } from "~/tools/calculator/results";
import { Badge } from "~/ui/badge";
import { FoldingPanel } from "~/ui/folding-panel";
import { BreakevenRing } from "./breakeven-ring";
import { EvTable } from "./ev-table";
import { formatDistance, formatRatio, type RiskRewardResult } from "./risk-reward";
import { RiskRewardBar } from "./risk-reward-bar";

/**
 * Both limits belong to the better colour: exactly 2 is "buy" and exactly 1 is "warning". A ratio
 * of 1.5 is "warning", and 0.8 is "destructive".
 */
const badgeOf = (ratio: number) => (ratio >= 2 ? "buy" : ratio >= 1 ? "warning" : "destructive");

/** The figures of one target. */
export function RiskRewardResultCard({ result }: { result: RiskRewardResult }) {
  // The breakeven rate appears in the head and in the ring, both times with one decimal, so the
  // two figures agree.
  const { label, ratio, riskPips, rewardPips, breakevenWinRate, ev } = result;
  return (
    <FoldingPanel
      head={
        <>
          <Badge variant={badgeOf(ratio)}>{label}</Badge>
          <span className="figure text-sm font-semibold text-foreground">{formatRatio(ratio)}</span>
          <span className="figure grow text-right text-xs text-muted-foreground">
            BE: {plainFigure(breakevenWinRate, 1)}%
          </span>
        </>
      }
    >
      <div className="flex flex-col gap-4">
        <RiskRewardBar riskPips={riskPips} rewardPips={rewardPips} />
        <ResultRows
          rows={[
            ["Risk (distance)", formatDistance(riskPips), "text-sell"],
            ["Reward (distance)", formatDistance(rewardPips), "text-buy"],
          ]}
        />
        <div className="flex items-center justify-between gap-4">
          <h3 className="text-sm font-semibold text-foreground">Breakeven Win Rate</h3>
          <BreakevenRing pct={breakevenWinRate} />
        </div>
        <div>
          <h3 className="mb-1 text-sm font-semibold text-foreground">Expected Value per $1 Risked</h3>
          <EvTable ev={ev} />
        </div>
      </div>
    </FoldingPanel>
  );
}
