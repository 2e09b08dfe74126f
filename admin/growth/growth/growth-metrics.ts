/*
 * Loads growth counts from a database function and adds shares in whole percent to them. The types
 * follow from the code: the counts from the generated database types, the metrics from what the
 * calculation returns. A count added to the generated types therefore reaches the page without
 * being listed here.
 */
import { keepPreviousData, queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { startOf } from "~/admin/day-bounds";
import { shareOf } from "~/admin/share-of";
import { getBackendClient } from "~/core/backend/client";
import type { Database } from "~/core/backend/database.gen";
import { savedRow } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

type GrowthCounts = Database["public"]["Functions"]["growth_figures"]["Returns"][number];

/**
 * For example, 2 of 3 is 67. A whole of 0 gives 0.
 */
const wholePercent = (part: number, whole: number): number => Math.round(shareOf(part, whole));

export const growthMetrics = (counts: GrowthCounts) => ({
  ...counts,
  onboardedShare: wholePercent(counts.onboarded, counts.users),
  /** In percent; 0 where nobody was active this week. */
  churnRate: counts.weekly > 0 ? wholePercent(counts.churned, counts.weekly + counts.churned) : 0,
  referralConvRate: wholePercent(counts.completed_referrals, counts.referrals),
});

export type GrowthMetrics = ReturnType<typeof growthMetrics>;

const daysOf = { "7d": 7, "30d": 30, "90d": 90 };

export type GrowthRange = keyof typeof daysOf;

export const growthFigures = (range: GrowthRange) =>
  queryOptions({
    queryKey: ["growth-figures", range],
    meta: { shows: ["profiles", "user_preferences", "email_subscribers", "referrals"] },
    queryFn: async () => {
      const since = startOf(subDays(rightNow(), daysOf[range])).toISOString();
      // The function returns a set of rows. Where it has none, maybeSingle gives null rather than
      // an error, and the message below is for that case.
      const counts = getBackendClient().rpc("growth_figures", { _since: since }).maybeSingle();
      return growthMetrics(await savedRow(counts, "The figures are missing"));
    },
    staleTime: 60_000,
    refetchOnMount: true,
    placeholderData: keepPreviousData,
  });
