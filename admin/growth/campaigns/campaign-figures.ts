import { shareOf } from "~/admin/share-of";
import { tally } from "~/admin/tally";
import { totalOf } from "~/admin/total-of";
import type { Database } from "~/core/backend/database.gen";
import type { Campaign } from "./campaigns";

/** The results of a day, a month, a campaign or a variant, which `part` names. */
export type CampaignPart = Database["public"]["Functions"]["campaign_results"]["Returns"][number];

export function campaignMetrics(parts: readonly CampaignPart[]) {
  const sum = (figure: "impressions" | "clicks" | "conversions" | "revenue" | "discount") =>
    totalOf(parts, (part) => part[figure]);
  const [impressions, clicks, conversions] = [sum("impressions"), sum("clicks"), sum("conversions")];
  return {
    totalImpressions: impressions,
    totalClicks: clicks,
    totalConversions: conversions,
    totalRevenue: sum("revenue"),
    totalDiscount: sum("discount"),
    clickThroughRate: shareOf(clicks, impressions),
    avgConversionRate: shareOf(conversions, impressions),
  };
}

/**
 * The figures of each day on which something happened. Only sales bring revenue, while discounts are also granted when
 * a code is redeemed.
 */
export const dailyStats = (days: readonly CampaignPart[]) =>
  days.map(({ part, impressions, clicks, conversions, sales, granted }) => ({
    date: part,
    impressions,
    clicks,
    conversions,
    revenue: sales,
    discount: granted,
    netRevenue: sales - granted,
    conversionRate: shareOf(conversions, impressions),
  }));

/** Variants with the same name count as one, even in different tests. */
export const variantRows = (variants: readonly CampaignPart[]) =>
  variants.map(({ part, impressions, clicks, conversions }) => ({
    name: part,
    impressions,
    clicks,
    conversions,
    ctr: shareOf(clicks, impressions),
  }));

/** How many campaigns there are of each type. */
export const typeMix = (campaigns: readonly Pick<Campaign, "type">[]) =>
  tally(campaigns.map(({ type }) => type || "other")).map(([type, count]) => ({ type, count }));

/** The results of several campaigns. `uses` counts from a campaign's beginning, whatever the range. */
export function campaignResults(
  campaigns: readonly Pick<Campaign, "id" | "name" | "current_uses">[],
  parts: readonly CampaignPart[],
) {
  const byCampaign = new Map(parts.map((part) => [part.part, part]));
  return campaigns.map(({ id, name, current_uses }) => {
    const { impressions = 0, clicks = 0, conversions = 0, revenue = 0 } = byCampaign.get(id) ?? {};
    return {
      id,
      name,
      impressions,
      clicks,
      conversions,
      revenue,
      ctr: shareOf(clicks, impressions),
      conversionRate: shareOf(conversions, impressions),
      uses: current_uses ?? 0,
    };
  });
}

export type CampaignResult = ReturnType<typeof campaignResults>[number];

/** Five scales from 0 to 100 that rate a campaign. */
export const radarScales: Record<string, (campaign: CampaignResult) => number> = {
  CTR: ({ ctr }) => Math.min(ctr, 100),
  "Conv Rate": ({ conversionRate }) => Math.min(conversionRate, 100),
  // Full marks for a click on every second impression.
  Engagement: ({ ctr }) => Math.min(ctr * 2, 100),
  // Full marks for $10,000.
  ROI: ({ revenue }) => Math.min(revenue / 100, 100),
  Usage: ({ uses }) => Math.min(uses, 100),
};
