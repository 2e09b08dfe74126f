/*
 * Turns the two reads of the revenue page into rows of three texts for the export, with the
 * headings first. Current figures carry today's date, and the months and days of the course follow
 * them.
 */
import { rightNow } from "~/ui/clock";
import { capitalized } from "~/ui/format/capitalized";
import { dateText } from "~/ui/format/dates";
import { averageOf, churnOf, type RecurringRevenue } from "../recurring-revenue";
import type { RevenueCourse } from "./revenue-course";

/** All that the page shows, one figure a line: those of now, of each month and of each day. */
export function revenueLines(recurring: RecurringRevenue, course: RevenueCourse, now = rightNow()): string[][] {
  // Rounds to two decimals, and the way back through `Number` drops idle zeros: 12.5 becomes
  // "12.5", not "12.50".
  const line = (figure: string, period: string, value: number) => [figure, period, String(Number(value.toFixed(2)))];
  const today = dateText(now, "yyyy-MM-dd");
  return [
    ["Figure", "Period", "Value"],
    line("Monthly Recurring Revenue", today, recurring.total),
    line("Annual Run Rate", today, recurring.total * 12),
    line("Total Subscribers", today, recurring.memberships.payers),
    line("Provider Subscriptions", today, recurring.subscriptions.payers),
    line("Avg Revenue Per User", today, averageOf(recurring)),
    line("Churn Rate", today, churnOf(recurring, course.lapsed)),
    ...recurring.tiers.map(({ source, payers }) => line(`${capitalized(source)} Subscribers`, today, payers)),
    ...course.monthlyData.flatMap(({ month, revenue, newSubs, churned }) => {
      // Monthly and daily revenue share the name "Revenue", so the form of the period tells them
      // apart: "2027-01" is a month, "2027-01-24" a day.
      const period = dateText(month, "yyyy-MM");
      return [
        line("Revenue", period, revenue),
        line("New Subscribers", period, newSubs),
        line("Churned", period, churned),
      ];
    }),
    ...course.revenueByDay.map(({ day, volume }) => line("Revenue", dateText(day, "yyyy-MM-dd"), volume)),
  ];
}
