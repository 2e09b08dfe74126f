import { counted, grouped } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import { unknown } from "~/ui/format/unknown";
import type { KpiCardProps } from "./kpi-card";
import type { ProviderWeeklyStats } from "./weekly-stats";

interface Known {
  provider: { win_rate: number | null };
  /** Undefined while the list is on its way. */
  activeSignals: number | undefined;
  stats: ProviderWeeklyStats | undefined;
}

const toTenth = (percent: number): number => Math.round(percent * 10) / 10 || 0;

/** No page sells subscriptions to a provider. */
export const subscribersHint = (count: number | undefined): string =>
  count === 0 ? "Nobody can subscribe yet" : "Paid subscribers";

/** The four figures of the home. Until the statistics have come, the win rate is the one that the provider's row holds. */
export function performanceTiles({ provider, activeSignals, stats }: Known): KpiCardProps[] {
  const winRate = stats?.winRate ?? provider.win_rate;
  // A week without an end has no rate to compare.
  const winRateChange = (stats?.winRate7d ?? Number.NaN) - (stats?.winRatePrev7d ?? Number.NaN);
  // Nothing has closed: neither won nor lost, which isn't 0 %.
  const isUnproven = stats?.totalClosed === 0;
  return [
    {
      label: "Active Signals",
      value: activeSignals,
      hint: "Currently live",
      delta: stats?.activeSignalsDelta ? { value: stats.activeSignalsDelta, label: "new this week" } : null,
    },
    {
      label: "Subscribers",
      value: stats && grouped(stats.totalSubscribers),
      hint: subscribersHint(stats?.totalSubscribers),
      delta: stats?.subscribersDelta ? { value: stats.subscribersDelta, label: "new this week" } : null,
    },
    {
      label: "Win Rate",
      value: isUnproven ? unknown : winRate === null ? undefined : `${winRate}%`,
      hint: stats && counted(stats.totalClosed, "closed signal"),
      delta: winRateChange
        ? { value: winRateChange, unit: "pp", label: `7-day change, ${stats?.winRate7d}% this week` }
        : null,
    },
    {
      tone: (stats?.totalReturn ?? 0) >= 0 ? "buy" : "sell",
      label: "Total Return",
      value: isUnproven ? unknown : stats && signedPercent(stats.totalReturn, 1),
      hint: "Cumulative P/L",
      delta: stats?.return7d ? { value: toTenth(stats.return7d), unit: "%", label: "this week" } : null,
      sparkline: stats?.returnSparkline.some(Boolean) ? stats.returnSparkline : undefined,
    },
  ];
}
