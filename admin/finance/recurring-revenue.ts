import { queryOptions } from "@tanstack/react-query";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import type { Database } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

type Source = Database["public"]["Functions"]["recurring_revenue"]["Returns"][number];

const sumOf = (sources: Source[]) => ({
  payers: totalOf(sources, ({ payers }) => payers),
  /** Dollars a month. */
  amount: totalOf(sources, ({ amount }) => amount),
});

export type RecurringRevenue = ReturnType<typeof recurringParts>;

export function recurringParts(sources: Source[]) {
  const tiers = sources.filter(({ source }) => source !== "providers");
  const all = sumOf(sources);
  const before = totalOf(sources, (source) => source.before);
  return {
    total: all.amount,
    /** In percent. */
    growth: before > 0 ? ((all.amount - before) / before) * 100 : 0,
    tiers,
    memberships: sumOf(tiers),
    /** Subscriptions to providers. */
    subscriptions: sumOf(sources.filter(({ source }) => source === "providers")),
  };
}

/** What a member brings in on average, in dollars a month. */
export const averageOf = ({ total, memberships }: RecurringRevenue): number => total / (memberships.payers || 1);

/** The members who have left, in percent of all who have ever paid for a plan; 0 without members. */
export const churnOf = ({ memberships: { payers } }: RecurringRevenue, lapsed: number): number =>
  payers && Math.round((lapsed / (payers + lapsed)) * 1000) / 10;

/**
 * What comes in each month, and how it has grown in so many days. With `byEnd`, only members whose plan has an end in
 * the future count, otherwise all who have a paid plan.
 */
export const recurringRevenue = (days = 30, byEnd = false) =>
  queryOptions({
    queryKey: ["recurring-revenue", days, byEnd],
    meta: { shows: ["profiles", "provider_subscriptions", "providers"] },
    queryFn: async () =>
      recurringParts(await rowsOf(getBackendClient().rpc("recurring_revenue", { _days: days, _by_end: byEnd }))),
    refetchOnMount: "always",
  });
