/*
 * Shows win rate, number of trades and average R for each risk level, side by side in three tiles.
 * The three columns match the three rows that `statsByRisk` returns with or without trades, so the
 * grid has no gaps. Each row's `level` is also the variant of its badge, so a new level needs a
 * badge variant of the same name and another column.
 */
import { useMemo } from "react";
import { Badge } from "~/ui/badge";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { AnalyticsCard } from "../analytics-card";
import { AverageR } from "../average-r";
import type { TradeJournalEntry } from "../trade-journal";
import { statsByRisk } from "./performance";

export function RiskLevels({ trades }: { trades: TradeJournalEntry[] }) {
  // Computed again only for another `trades` array, since each level filters the whole list.
  const rows = useMemo(() => statsByRisk(trades), [trades]);
  return (
    <AnalyticsCard title="Performance by Risk Level" isPro>
      <ul className="grid h-full grid-cols-3 gap-2">
        {rows.map(({ level, label, trades, winRate, avgR }) => (
          <li
            key={level}
            className="flex flex-col items-center justify-center gap-1 rounded-lg bg-muted/50 px-1 py-3 text-center"
          >
            <Badge variant={level}>{label}</Badge>
            <span className="figure mt-1 text-lg leading-6 font-bold text-foreground">{plainPercent(winRate)}</span>
            {/* On two lines where not all three tiles have room for one. */}
            <span className="text-xs text-muted-foreground *:whitespace-nowrap max-sm:*:block lg:max-xl:*:block">
              <span>Win Rate ·</span> <span>{counted(trades, "trade")}</span>
            </span>
            <AverageR value={avgR} className="text-xs" />
          </li>
        ))}
      </ul>
    </AnalyticsCard>
  );
}
