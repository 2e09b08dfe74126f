/*
 * Turns a sort key and a provider into the text, label and colour at the right of a list row.
 * Missing figures become 0 first, so none of the branches has to deal with null.
 */
import { profitColor } from "~/signals/signal-colors";
import { grouped } from "~/ui/format/counts";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import type { ProviderRecord } from "../provider-record";
import type { SortKey } from "./leaderboard-query";

interface RankMetric {
  value: string;
  label: string;
  /** The colour of the value. */
  className: string;
}

/** The figure that a provider's rank goes by. The performance score shows as the win rate. */
export function rankMetric(provider: ProviderRecord, sortBy: SortKey): RankMetric {
  const winRate = provider.win_rate ?? 0;
  const profit = provider.total_pnl ?? 0;
  const average = provider.avg_return ?? 0;
  switch (sortBy) {
    case "followers_count":
      return { value: grouped(provider.followers_count ?? 0), label: "followers", className: "text-accent" };
    case "total_signals":
      return { value: grouped(provider.total_signals ?? 0), label: "signals", className: "text-accent" };
    case "total_pnl": {
      // The sign is written by hand to stand before the dollar sign, hence the absolute value:
      // -1234.5 gives -$1,234.5, and 0 gives +$0.
      const value = `${profit >= 0 ? "+" : "-"}$${grouped(Math.abs(profit))}`;
      return { value, label: "total P&L", className: profitColor(profit) };
    }
    case "avg_return":
      return { value: signedPercent(average), label: "avg return", className: profitColor(average) };
    default: {
      // The highlight needs both conditions. Sorted by win rate, 70 gets the colour and 69.9
      // doesn't; sorted by performance score, even 88 stays plain.
      const isHigh = sortBy === "win_rate" && winRate >= 70;
      return { value: plainPercent(winRate, 1), label: "win rate", className: isHigh ? "text-buy" : "text-foreground" };
    }
  }
}
