import { Percent, SignalHigh, TrendingUp, Users } from "lucide-react";
import { counted } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import type { KpiCardProps } from "./kpi-card";
import type { ProviderWeeklyStats } from "./weekly-stats";

interface Known {
  provider: { win_rate: number | null; followers_count: number | null };
  /** Undefined while the signals are being read. */
  activeSignals: number | undefined;
  stats: ProviderWeeklyStats | undefined;
}

const toTenth = (percent: number): number => Math.round(percent * 10) / 10 || 0;

/** The four figures of the home. Until the statistics have come, two of them are taken from the provider's row. */
export function performanceTiles({ provider, activeSignals, stats }: Known): KpiCardProps[] {
  const winRate = stats?.winRate ?? provider.win_rate;
  // NaN unless signals have ended in both weeks: there is nothing to compare then.
  const winRateChange = (stats?.winRate7d ?? Number.NaN) - (stats?.winRatePrev7d ?? Number.NaN);
  return [
    {
      icon: SignalHigh,
      label: "Active Signals",
      value: activeSignals,
      hint: "Currently live",
      delta: stats?.activeSignalsDelta ? { value: stats.activeSignalsDelta, label: "vs last week" } : null,
    },
    {
      icon: Users,
      label: "Subscribers",
      value: stats?.totalSubscribers ?? provider.followers_count ?? 0,
      hint: "Active followers",
      delta: stats?.subscribersDelta ? { value: stats.subscribersDelta, label: "new this week" } : null,
    },
    {
      icon: Percent,
      label: "Win Rate",
      value: winRate === null ? undefined : `${winRate}%`,
      hint: stats && counted(stats.totalClosed, "closed signal"),
      delta: winRateChange ? { value: winRateChange, unit: "pp", label: "7-day change" } : null,
    },
    {
      icon: TrendingUp,
      tone: (stats?.totalReturn ?? 0) >= 0 ? "buy" : "sell",
      label: "Total Return",
      value: stats && signedPercent(stats.totalReturn, 1),
      hint: "Cumulative P/L",
      delta: stats?.return7d ? { value: toTenth(stats.return7d), unit: "%", label: "this week" } : null,
      sparkline: stats?.returnSparkline.some(Boolean) ? stats.returnSparkline : undefined,
    },
  ];
}
