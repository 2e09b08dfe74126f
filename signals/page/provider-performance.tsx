import type { SignalProvider } from "~/provider/provider-summary-card";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";

export function ProviderPerformance({ provider }: { provider: SignalProvider }) {
  const { win_rate: winRate, total_signals: signals, followers_count: followers } = provider;
  const isGood = winRate !== null && winRate >= 50;
  return (
    <Card className="space-y-3 p-3">
      <h2 className="text-sm font-semibold">Provider Performance</h2>
      <FigureRow className="grid-cols-3">
        <FigureTile label="Win Rate" value={winRate === null ? null : `${winRate}%`} />
        <FigureTile label="Total Signals" value={signals} />
        <FigureTile label="Followers" value={followers} />
      </FigureRow>
      {winRate !== null && (
        <div className="flex items-center gap-3">
          <div className="h-1.5 flex-1 overflow-hidden rounded-full bg-muted" aria-hidden>
            <div
              className={cn("h-full rounded-full", isGood ? "bg-buy" : "bg-sell")}
              style={{ width: `${winRate}%` }}
            />
          </div>
          <span className={cn("text-xs font-semibold", isGood ? "text-buy" : "text-sell")}>{winRate}% WR</span>
        </div>
      )}
    </Card>
  );
}
