import { queryOptions, useQuery } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { getBackendClient } from "~/core/backend/client";
import { allFromNewest } from "~/core/backend/rows";
import { growthKeys } from "../keys";
import { type CampaignEvent, campaignMetrics, dailyStats, variantRows } from "./campaign-figures";

/** The time that figures are about, in days. */
const rangeDays = { "7d": 7, "30d": 30, "90d": 90, "1y": 365 };

export type CampaignRange = keyof typeof rangeDays;

/** What happened since then, the oldest first. */
const campaignEvents = (range: CampaignRange = "30d") =>
  queryOptions({
    queryKey: [...growthKeys.campaignEvents, range],
    meta: { shows: ["campaign_events"] },
    queryFn: async (): Promise<CampaignEvent[]> => {
      const since = subDays(new Date(), rangeDays[range]);
      const events = await allFromNewest(() =>
        getBackendClient()
          .from("campaign_events")
          .select("id, campaign_id, event_type, revenue_amount, discount_amount, created_at")
          .gte("created_at", since.toISOString()),
      );
      return events.reverse();
    },
    refetchOnMount: "always",
  });

export const useCampaignEvents = (range?: CampaignRange) => useQuery(campaignEvents(range));

export const useCampaignMetrics = (range?: CampaignRange) =>
  useQuery({ ...campaignEvents(range), select: campaignMetrics });

export const useCampaignDailyStats = (range?: CampaignRange) =>
  useQuery({ ...campaignEvents(range), select: dailyStats });

/** How the variants of all tests have done since there are any. */
export const variantResults = queryOptions({
  queryKey: growthKeys.variantEvents,
  meta: { shows: ["campaign_events", "ab_test_variants"] },
  queryFn: async () => {
    const events = await allFromNewest(() =>
      getBackendClient()
        .from("campaign_events")
        .select("id, event_type, created_at, variant:ab_test_variants(name)")
        .not("variant_id", "is", null),
    );
    return variantRows(events.reverse());
  },
  refetchOnMount: "always",
});
