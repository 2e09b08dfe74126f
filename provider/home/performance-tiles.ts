import { counted, grouped } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import type { KpiCardProps } from "./kpi-card";
import type { ProviderWeeklyStats } from "./weekly-stats";

interface Known {
  provider: { win_rate: number | null; followers_count: number | null };
  /** Undefined while the list is on its way. */
  activeSignals: number | undefined;
  stats: ProviderWeeklyStats | undefined;
}

const toTenth = (percent: number): number => Math.round(percent * 10) / 10 || 0;

/** The four figures of the home. Until the statistics have come, two of them are those that the provider's row holds. */
export function performanceTiles({ provider, activeSignals, stats }: Known): KpiCardProps[] {
  const winRate = stats?.winRate ?? provider.win_rate;
  const subscribers = stats?.totalSubscribers ?? provider.followers_count;
  const winRateChange = stats ? stats.winRate7d - stats.winRatePrev7d : 0;
  const totalReturn = stats && toTenth(stats.totalReturn);
  // Nothing has closed: neither won nor lost, which isn't 0 %.
  const isUnproven = stats?.totalClosed === 0;
  return [
    {
      label: "Active Signals",
      value: activeSignals,
      hint: "Currently live",
      delta: stats?.activeSignalsDelta ? { value: stats.activeSignalsDelta, label: "vs last week" } : null,
    },
    {
      label: "Subscribers",
      value: subscribers === null ? undefined : grouped(subscribers),
      hint: "Active followers",
      delta: stats?.subscribersDelta ? { value: stats.subscribersDelta, label: "new this week" } : null,
    },
    {
      label: "Win Rate",
      value: isUnproven ? "—" : winRate === null ? undefined : `${winRate}%`,
      hint: stats && counted(stats.totalClosed, "closed signal"),
      delta: winRateChange ? { value: winRateChange, unit: "pp", label: "7-day change" } : null,
    },
    {
      tone: (totalReturn ?? 0) >= 0 ? "buy" : "sell",
      label: "Total Return",
      value: isUnproven ? "—" : totalReturn === undefined ? undefined : signedPercent(totalReturn, 1),
      hint: "Cumulative P/L",
      delta: stats?.return7d ? { value: toTenth(stats.return7d), unit: "%", label: "this week" } : null,
      sparkline: stats?.returnSparkline.some(Boolean) ? stats.returnSparkline : undefined,
    },
  ];
}
