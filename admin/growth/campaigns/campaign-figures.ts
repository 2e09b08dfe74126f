import { lastMonths } from "~/admin/day-bounds";
import { shareOf } from "~/admin/share-of";
import { tally } from "~/admin/tally";
import { totalOf } from "~/admin/total-of";
import type { Tables } from "~/core/backend/database.gen";
import { groupedBy } from "~/core/grouped-by";
import type { Campaign } from "./campaigns";

export type CampaignEvent = Pick<
  Tables<"campaign_events">,
  "id" | "campaign_id" | "event_type" | "revenue_amount" | "discount_amount" | "created_at"
>;

function countsOf(events: readonly { event_type: string }[]) {
  const count = (type: string) => events.filter(({ event_type }) => event_type === type).length;
  return { impressions: count("impression"), clicks: count("click"), conversions: count("conversion") };
}

export function campaignMetrics(events: readonly CampaignEvent[]) {
  const { impressions, clicks, conversions } = countsOf(events);
  return {
    totalImpressions: impressions,
    totalClicks: clicks,
    totalConversions: conversions,
    totalRevenue: totalOf(events, (event) => event.revenue_amount),
    totalDiscount: totalOf(events, (event) => event.discount_amount),
    clickThroughRate: shareOf(clicks, impressions),
    avgConversionRate: shareOf(conversions, impressions),
  };
}

/** The days on which something happened, as UTC counts them. Only sales earn, and they and redemptions cost. */
export function dailyStats(events: readonly CampaignEvent[]) {
  return [...groupedBy(events, ({ created_at }) => new Date(created_at).toISOString().slice(0, 10))]
    .map(([date, ofDay]) => {
      const counts = countsOf(ofDay);
      const sales = ofDay.filter(({ event_type }) => event_type === "conversion");
      const discounts = ofDay.filter(({ event_type }) => event_type === "conversion" || event_type === "redemption");
      const revenue = totalOf(sales, (event) => event.revenue_amount);
      const discount = totalOf(discounts, (event) => event.discount_amount);
      return {
        date,
        ...counts,
        revenue,
        discount,
        netRevenue: revenue - discount,
        conversionRate: shareOf(counts.conversions, counts.impressions),
      };
    })
    .sort((one, other) => one.date.localeCompare(other.date));
}

interface VariantEvent {
  event_type: string;
  variant: { name: string } | null;
}

/** Variants of one name count as one, whatever their tests. */
export const variantRows = (events: readonly VariantEvent[]) =>
  [...groupedBy(events, ({ variant }) => variant?.name ?? "Unknown")].map(([name, ofVariant]) => {
    const counts = countsOf(ofVariant);
    return { name, ...counts, ctr: shareOf(counts.clicks, counts.impressions) };
  });

/** How many campaigns there are of each type. */
export const typeMix = (campaigns: readonly Pick<Campaign, "type">[]) =>
  tally(campaigns.map(({ type }) => type || "other")).map(([type, count]) => ({ type, count }));

/** How campaigns have done side by side. Their uses are those of their whole life. */
export function campaignResults(
  campaigns: readonly Pick<Campaign, "id" | "name" | "current_uses">[],
  events: readonly CampaignEvent[],
) {
  const byCampaign = groupedBy(events, ({ campaign_id }) => campaign_id);
  return campaigns.map(({ id, name, current_uses }) => {
    const own = byCampaign.get(id) ?? [];
    const counts = countsOf(own);
    return {
      id,
      name,
      ...counts,
      revenue: totalOf(own, (event) => event.revenue_amount),
      ctr: shareOf(counts.clicks, counts.impressions),
      conversionRate: shareOf(counts.conversions, counts.impressions),
      uses: current_uses ?? 0,
    };
  });
}

export type CampaignResult = ReturnType<typeof campaignResults>[number];

/** Five scales from 0 to 100 for what a campaign has reached. */
export const radarScales: Record<string, (campaign: CampaignResult) => number> = {
  CTR: ({ ctr }) => Math.min(ctr, 100),
  "Conv Rate": ({ conversionRate }) => Math.min(conversionRate, 100),
  // A click on every other showing is as much as can be hoped for.
  Engagement: ({ ctr }) => Math.min(ctr * 2, 100),
  // So are $10,000.
  ROI: ({ revenue }) => Math.min(revenue / 100, 100),
  Usage: ({ uses }) => Math.min(uses, 100),
};

const shownMonths = 10;
const monthOf = (time: Date): number => time.getFullYear() * 12 + time.getMonth();

/** How much happened in each of the last months, as the reader's calendar has them. */
export function referralGrowth(events: readonly { created_at: string }[], now = new Date()) {
  const byMonth = groupedBy(events, ({ created_at }) => monthOf(new Date(created_at)));
  return lastMonths(shownMonths, now).map((month) => ({
    month,
    referrals: byMonth.get(monthOf(month))?.length ?? 0,
  }));
}
