/*
 * Lists each kind of deviation with its count, win rate and average R, or a hint to add execution
 * notes where there is none. Rows appear in the order they come in, so the ranking by harm is up
 * to `statsByDeviation`.
 */
import { TrendingDown, TrendingUp } from "lucide-react";
import { profitColor } from "~/signals/signal-colors";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { AnalyticsCard } from "../analytics-card";
import { GroupRow } from "../group-row";
import { signedR } from "../r-multiple";
import type { DeviationRow } from "./execution";

export const DeviationList = ({ rows }: { rows: DeviationRow[] }) => (
  <AnalyticsCard title="Deviation Impact Analysis" description="How deviations affect your returns" isPro>
    {rows.length > 0 ? (
      <ul className="-my-2 divide-y">
        {rows.map(({ category, label, trades, winRate, avgR }) => {
          // The 0 for a missing average only keeps the comparison valid, as no icon is drawn for
          // null below. An average of exactly 0 gets the rising arrow.
          const Trend = (avgR ?? 0) >= 0 ? TrendingUp : TrendingDown;
          return (
            <GroupRow key={category} label={label} count={counted(trades, "occurrence")} winRate={winRate}>
              <span className={cn("figure flex items-center gap-1 font-semibold", profitColor(avgR))}>
                {avgR !== null && <Trend aria-hidden className="size-3.5" />}
                {signedR(avgR)}
              </span>
            </GroupRow>
          );
        })}
      </ul>
    ) : (
      <div className="py-6 text-center">
        <p className="text-sm font-semibold text-foreground">No deviation data recorded yet</p>
        <p className="mt-1 text-xs text-muted-foreground">Add execution notes to your journal entries</p>
      </div>
    )}
  </AnalyticsCard>
);
