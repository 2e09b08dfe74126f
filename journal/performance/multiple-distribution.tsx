/*
 * Draws the number of trades in each R bucket as a horizontal bar, coloured by whether the bucket
 * lies below 0R. The buckets and their order come from `countByMultiple`, which also returns the
 * empty ones, so the scale keeps all its rows.
 */
import { useMemo } from "react";
import { cn } from "~/ui/cn";
import { counted, grouped } from "~/ui/format/counts";
import { AnalyticsCard } from "../analytics-card";
import type { TradeJournalEntry } from "../trade-journal";
import { countByMultiple } from "./performance";

export function MultipleDistribution({ trades }: { trades: TradeJournalEntry[] }) {
  const buckets = useMemo(() => countByMultiple(trades), [trades]);
  // Bars are measured against the fullest bucket and not against the total: counts of 2 and 8 give
  // widths of 25% and 100%. The 1 keeps the division valid when all buckets are empty, and their
  // bars then have no width.
  const most = Math.max(1, ...buckets.map(({ count }) => count));
  return (
    <AnalyticsCard title="R-Multiple Distribution" description={`${counted(trades.length, "closed signal")} analyzed`}>
      <dl className="flex flex-col gap-2">
        {buckets.map(({ label, isLoss, count }) => (
          <div key={label} className="flex items-center gap-3 text-xs">
            <dt className="figure w-20 shrink-0 text-muted-foreground">{label}</dt>
            <dd className="flex min-w-0 flex-1 items-center gap-3">
              <span aria-hidden className="h-5 flex-1 overflow-hidden rounded-sm bg-muted">
                <span
                  className={cn("block h-full rounded-sm transition-[width]", isLoss ? "bg-sell" : "bg-buy")}
                  style={{ width: `${(count / most) * 100}%` }}
                />
              </span>
              <span className="figure w-10 shrink-0 text-right font-semibold text-foreground">{grouped(count)}</span>
            </dd>
          </div>
        ))}
      </dl>
    </AnalyticsCard>
  );
}
