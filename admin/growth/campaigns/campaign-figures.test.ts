import { expect, it } from "vitest";
import {
  type CampaignEvent,
  campaignMetrics,
  campaignResults,
  dailyStats,
  radarScales,
  referralGrowth,
  variantRows,
} from "./campaign-figures";

const event = (event_type: string, more: Partial<CampaignEvent> = {}): CampaignEvent => ({
  id: "",
  campaign_id: "spring",
  event_type,
  revenue_amount: null,
  discount_amount: null,
  created_at: "2026-12-19T10:00:00Z",
  ...more,
});

it("counts what a click earned among all revenue, but not among that of a day", () => {
  const events = [
    event("click", { revenue_amount: 7 }),
    event("conversion", { revenue_amount: 50, discount_amount: 5, created_at: "2026-12-19T23:30:00+00:00" }),
    event("redemption", { revenue_amount: 9, discount_amount: 12, created_at: "2026-12-20T00:10:00Z" }),
  ];
  expect(campaignMetrics(events)).toMatchObject({ totalRevenue: 66, totalDiscount: 17, avgConversionRate: 0 });
  expect(dailyStats(events)).toEqual([
    {
      date: "2026-12-19",
      impressions: 0,
      clicks: 1,
      conversions: 1,
      revenue: 50,
      discount: 5,
      netRevenue: 45,
      conversionRate: 0,
    },
    {
      date: "2026-12-20",
      impressions: 0,
      clicks: 0,
      conversions: 0,
      revenue: 0,
      discount: 12,
      netRevenue: -12,
      conversionRate: 0,
    },
  ]);
});

it("takes variants of one name together", () => {
  const of = (name: string | null, event_type: string) => ({ event_type, variant: name ? { name } : null });
  const events = [of("B", "impression"), of(null, "view"), of("A", "impression"), of("B", "click"), of("B", "click")];
  expect(variantRows(events)).toEqual([
    { name: "B", impressions: 1, clicks: 2, conversions: 0, ctr: 200 },
    { name: "Unknown", impressions: 0, clicks: 0, conversions: 0, ctr: 0 },
    { name: "A", impressions: 1, clicks: 0, conversions: 0, ctr: 0 },
  ]);
});

it("keeps every scale of a campaign between 0 and 100", () => {
  const campaigns = [
    { id: "spring", name: "Spring", current_uses: 250 },
    { id: "quiet", name: "Quiet", current_uses: null },
  ];
  const events = [
    ...["impression", "impression", "impression", "impression", "click"].map((type) => event(type)),
    event("conversion", { revenue_amount: 2500 }),
    event("click", { campaign_id: "quiet" }),
    event("impression", { campaign_id: null }),
  ];
  const scales = campaignResults(campaigns, events).map((result) =>
    Object.entries(radarScales).map(([name, scale]) => `${name} ${scale(result)}`),
  );
  expect(scales).toEqual([
    ["CTR 25", "Conv Rate 25", "Engagement 50", "ROI 25", "Usage 100"],
    ["CTR 0", "Conv Rate 0", "Engagement 0", "ROI 0", "Usage 0"],
  ]);
});

it("goes ten months back, also from a day that some of them don't have", () => {
  const at = (year: number, month: number, day: number) => ({
    created_at: new Date(year, month - 1, day, 12).toISOString(),
  });
  const events = [at(2026, 5, 30), at(2026, 6, 1), at(2027, 2, 28), at(2027, 3, 1), at(2027, 3, 31)];
  const months = referralGrowth(events, new Date(2027, 2, 31));
  expect(months.map(({ month }) => month.getMonth() + 1)).toEqual([6, 7, 8, 9, 10, 11, 12, 1, 2, 3]);
  expect(months.map(({ referrals }) => referrals)).toEqual([1, 0, 0, 0, 0, 0, 0, 0, 1, 2]);
});
