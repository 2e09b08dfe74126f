import { dateText } from "~/ui/format/dates";
import type { WholeRevenueMetrics } from "./revenue-metrics";

/** All that the page shows, one figure a line: those of now, of each month and of each day. */
export function revenueLines(metrics: WholeRevenueMetrics, now = new Date()): string[][] {
  const line = (figure: string, period: string, value: number) => [figure, period, String(Number(value.toFixed(2)))];
  const today = dateText(now, "yyyy-MM-dd");
  return [
    ["Figure", "Period", "Value"],
    line("Monthly Recurring Revenue", today, metrics.mrr),
    line("Annual Run Rate", today, metrics.arr),
    line("Total Subscribers", today, metrics.totalSubscribers),
    line("Provider Subscriptions", today, metrics.providerSubscribers),
    line("Avg Revenue Per User", today, metrics.avgRevenuePerUser),
    line("Churn Rate", today, metrics.churnRate),
    ...metrics.tierBreakdown.map(({ name, value }) => line(`${name} Subscribers`, today, value)),
    ...metrics.monthlyData.flatMap(({ month, revenue, newSubs, churned }) => {
      const period = dateText(month, "yyyy-MM");
      return [
        line("Revenue", period, revenue),
        line("New Subscribers", period, newSubs),
        line("Churned", period, churned),
      ];
    }),
    ...metrics.revenueByDay.map(({ day, volume }) => line("Revenue", dateText(day, "yyyy-MM-dd"), volume)),
  ];
}
