/*
 * Checks the figures on hand-made parts: the net revenue of a day, and the radar scales of a busy,
 * a quiet and a new campaign.
 */
import { expect, it } from "vitest";
import { type CampaignPart, campaignResults, dailyStats, radarScales } from "./campaign-figures";

const part = (name: string, more: Partial<CampaignPart>): CampaignPart => ({
  part: name,
  events: 1,
  impressions: 0,
  clicks: 0,
  conversions: 0,
  revenue: 0,
  sales: 0,
  discount: 0,
  granted: 0,
  ...more,
});

it("takes from a day's sales what was granted on it", () => {
  // The 57 and the 9 must be passed over for 50 in sales and 5 granted, which leaves 45. A
  // conversion without impressions must give a rate of 0.
  const days = [part("2026-12-19", { conversions: 1, revenue: 57, sales: 50, discount: 9, granted: 5 })];
  expect(dailyStats(days)).toMatchObject([{ revenue: 50, discount: 5, netRevenue: 45, conversionRate: 0 }]);
});

it("keeps every scale of a campaign between 0 and 100", () => {
  const campaigns = [
    { id: "spring", name: "Spring", current_uses: 250 },
    { id: "quiet", name: "Quiet", current_uses: null },
    { id: "new", name: "New", current_uses: 0 },
  ];
  const parts = [
    part("spring", { impressions: 4, clicks: 1, conversions: 1, revenue: 2500 }),
    part("quiet", { clicks: 1 }),
  ];
  const scales = campaignResults(campaigns, parts).map((result) =>
    Object.entries(radarScales).map(([name, scale]) => `${name} ${scale(result)}`),
  );
  // Spring has 1 click on 4 impressions, so 25, doubled to 50 for engagement; its 250 uses stop at
  // 100.
  const nothing = ["CTR 0", "Conv Rate 0", "Engagement 0", "ROI 0", "Usage 0"];
  expect(scales).toEqual([["CTR 25", "Conv Rate 25", "Engagement 50", "ROI 25", "Usage 100"], nothing, nothing]);
});
