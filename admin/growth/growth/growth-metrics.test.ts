import { expect, it } from "vitest";
import { type GrowthRows, growthMetrics } from "./growth-metrics";

const now = new Date(2027, 4, 31, 12);
const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString();
const seen = (...days: number[]) => days.map((ago) => ({ created_at: daysAgo(100), last_visit_at: daysAgo(ago) }));
const rows: GrowthRows = { profiles: [], onboarded: 0, leads: [], referrals: [] };

it("tells who is there, who has left, and who is neither", () => {
  const profiles = [...seen(0.5, 1, 7, 10, 14, 15, 89, 90), { created_at: daysAgo(1), last_visit_at: null }];
  expect(growthMetrics({ ...rows, profiles }, "30d", now)).toMatchObject({
    totalUsers: 9,
    newUsers: 1,
    dauCount: 2,
    wauCount: 3,
    churnedCount: 2,
    churnRate: 40,
  });
  expect(growthMetrics({ ...rows, profiles: seen(20) }, "30d", now)).toMatchObject({ churnedCount: 1, churnRate: 0 });
});

it("begins a range at midnight", () => {
  const at = (hour: number) => new Date(2027, 4, 24, hour).toISOString();
  const profiles = [at(0), at(-1)].map((created_at) => ({ created_at, last_visit_at: null }));
  const leads = [at(0), at(-1)].map((subscribed_at) => ({ subscribed_at }));
  expect(growthMetrics({ ...rows, profiles, leads }, "7d", now)).toMatchObject({ newUsers: 1, totalLeads: 1 });
});

it("rounds halves up, and takes a conversion for a completed referral", () => {
  const referrals = Array.from({ length: 8 }, (_, at) => ({
    status: "pending",
    converted_at: at === 0 ? daysAgo(3) : null,
  }));
  expect(growthMetrics({ ...rows, referrals }, "7d", now)).toMatchObject({
    completedReferrals: 1,
    referralConvRate: 13,
  });
});
