/*
 * Groups the user's journal trades by asset and shows a tile for each, with its win rate, average
 * R and number of trades. statsByAsset does the grouping, and the tiles appear in the order in
 * which it returns them.
 */
import { useMemo } from "react";
import { Badge } from "~/ui/badge";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { AnalyticsCard } from "../analytics-card";
import { AverageR } from "../average-r";
import type { TradeJournalEntry } from "../trade-journal";
import { statsByAsset } from "./provider-fit";

export function AssetBreakdown({ trades }: { trades: TradeJournalEntry[] }) {
  // Recomputed only when the array itself is replaced, so trades must not be changed in place.
  // Inside the map below, trades is the count for one asset and hides this array.
  const rows = useMemo(() => statsByAsset(trades), [trades]);
  return (
    <AnalyticsCard title="Signal Type Breakdown" description="Your performance by asset type">
      {rows.length === 0 && <p className="py-6 text-center text-xs text-muted-foreground">No signal data available</p>}
      <ul className="grid grid-cols-2 gap-2 md:grid-cols-3">
        {rows.map(({ asset, trades, winRate, avgR }) => (
          <li key={asset} className="flex flex-col items-start gap-1 rounded-lg bg-muted/50 p-3 text-xs">
            <Badge variant="secondary" className="font-mono">
              {asset}
            </Badge>
            <span className="mt-1 font-medium text-foreground">{plainPercent(winRate)} WR</span>
            <AverageR value={avgR} />
            <span className="text-xs text-muted-foreground">{counted(trades, "trade")}</span>
          </li>
        ))}
      </ul>
    </AnalyticsCard>
  );
}
