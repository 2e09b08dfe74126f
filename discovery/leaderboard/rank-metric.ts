import { profitColor } from "~/signals/signal-colors";
import { winRateText } from "~/signals/win-rate";
import { grouped } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import { unknown } from "~/ui/format/unknown";
import type { ProviderRecord } from "../provider-record";
import type { SortKey } from "./leaderboard-query";

interface RankMetric {
  value: string;
  label: string;
  /** The colour of the value. */
  className: string;
}

/** The figure that a provider's rank goes by. */
export function rankMetric(provider: ProviderRecord, sortBy: SortKey): RankMetric {
  switch (sortBy) {
    case "followers_count":
      return { value: grouped(provider.followers_count ?? 0), label: "followers", className: "text-accent" };
    case "total_signals":
      return { value: grouped(provider.total_signals ?? 0), label: "signals", className: "text-accent" };
    case "total_pnl": {
      const { total_pnl: profit } = provider;
      const value = profit === null ? unknown : `${profit >= 0 ? "+" : "-"}$${grouped(Math.abs(profit))}`;
      return { value, label: "total P&L", className: profitColor(profit) };
    }
    case "avg_return": {
      const { avg_return: average } = provider;
      return { value: signedPercent(average), label: "avg return", className: profitColor(average) };
    }
    case "win_rate": {
      const { win_rate: rate } = provider;
      return {
        value: winRateText(rate),
        label: "win rate",
        className: (rate ?? 0) >= 70 ? "text-buy" : "text-foreground",
      };
    }
    case "performance_score": {
      const value = provider.performance_score?.toFixed(1) ?? unknown;
      return { value, label: "score", className: "text-foreground" };
    }
  }
}
