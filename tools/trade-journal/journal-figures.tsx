/*
 * Shows the finished weekly statistics as four tiles. Wins and losses may add up to less than the
 * trades, since open trades and those that ended at exactly 0 are in neither.
 */
import { TrendingDown, TrendingUp } from "lucide-react";
import { plainFigure } from "~/tools/calculator/figures";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import type { PublicJournalStats } from "./journal-trade";

/** How the last seven days went. */
export function JournalFigures({ total, wins, losses, totalPnl, winRate }: PublicJournalStats) {
  // A total of 0 counts as a gain and reads "+0.00"; a week without closed trades looks like this
  // too.
  const isGain = totalPnl >= 0;
  const Trend = isGain ? TrendingUp : TrendingDown;
  return (
    <FigureRow>
      <FigureTile label="Trades (7d)" value={total} />
      <FigureTile label="Win Rate" value={`${plainFigure(winRate, 0)}%`} />
      <FigureTile
        label="P&L (7d)"
        value={
          <>
            <Trend aria-hidden className="size-4 shrink-0" />
            {isGain && "+"}
            {plainFigure(totalPnl, 2)}
          </>
        }
        className={isGain ? "text-buy" : "text-sell"}
      />
      <FigureTile label="Record" value={`${wins}W / ${losses}L`} />
    </FigureRow>
  );
}
