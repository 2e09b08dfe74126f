import { queryOptions, useQuery } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { campaignMetrics, dailyStats, variantRows } from "./campaign-figures";

/** The length of each range in days. */
const rangeDays = { "7d": 7, "30d": 30, "90d": 90, "1y": 365 };

export type CampaignRange = keyof typeof rangeDays;

export const startOfRange = (range: CampaignRange): Date => subDays(rightNow(), rangeDays[range]);

/**
 * What has happened with campaigns in this range, summed up by day or by campaign. The part that began first comes
 * first.
 */
export const campaignEvents = (split: "day" | "campaign", range: CampaignRange = "30d") =>
  queryOptions({
    queryKey: ["campaign-events", split, range],
    meta: { shows: ["campaign_events"] },
    queryFn: () =>
      rowsOf(getBackendClient().rpc("campaign_results", { split, since: startOfRange(range).toISOString() })),
    refetchOnMount: "always",
  });

export const useCampaignMetrics = (range?: CampaignRange) =>
  useQuery({ ...campaignEvents("day", range), select: campaignMetrics });

export const useCampaignDailyStats = (range?: CampaignRange) =>
  useQuery({ ...campaignEvents("day", range), select: dailyStats });

/** How the variants of all tests have done, over all time. */
export const variantResults = queryOptions({
  queryKey: ["ab-test-analytics"],
  meta: { shows: ["campaign_events", "ab_test_variants"] },
  queryFn: async () => variantRows(await rowsOf(getBackendClient().rpc("campaign_results", { split: "variant" }))),
  refetchOnMount: "always",
});
