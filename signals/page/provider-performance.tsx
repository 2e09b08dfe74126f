import type { SignalProvider } from "~/provider/provider-summary-card";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureTiles } from "~/ui/figure-tiles";

export function ProviderPerformance({ provider }: { provider: SignalProvider }) {
  const { win_rate: winRate, total_signals: signals, followers_count: followers } = provider;
  const isGood = winRate !== null && winRate >= 50;
  return (
    <Card className="space-y-3 p-3">
      <h2 className="text-xs font-bold">Provider Performance</h2>
      <FigureTiles
        figures={[
          ["Win Rate", winRate === null ? "—" : `${winRate}%`],
          ["Total Signals", signals ?? "—"],
          ["Followers", followers ?? "—"],
        ]}
      />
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
