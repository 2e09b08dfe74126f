/*
 * Checks `revenueMetrics` on rows made by hand and a fixed `now`, without any backend. Each test
 * spreads `none` and replaces just the rows it is about.
 */
import { expect, it } from "vitest";
import { planPrices } from "~/core/backend/plan-prices.gen";
import { type RevenueRange, revenueMetrics } from "./revenue-metrics";

/**
 * Read from the plan prices, so a new price doesn't break the expectations.
 */
const [trader, pro] = [planPrices.trader.usd, planPrices.pro.usd];
/**
 * Noon on 31 January, as months count from 0. "7d" therefore begins at noon on the 24th, and "30d"
 * at noon on the 1st.
 */
const now = new Date(2027, 0, 31, 12);
const at = (...time: [year: number, month: number, day: number, hour?: number]) => new Date(...time).toISOString();
/**
 * By default a member joined on 20 January: before "7d" begins, but after "30d" does.
 */
const member = (subscription_tier: string | null, created_at = at(2027, 0, 20)) => ({ subscription_tier, created_at });
/**
 * Everything was read and nothing found, which differs from null, the mark of a failed read.
 */
const none = { premium: [], lapsed: [], providerSubscribers: 0, payments: [] };

it("prices memberships by tier, and those without a known one another way in the breakdown", () => {
  const premium = [member(null), member("Pro"), member("gold"), member("free")];
  const metrics = revenueMetrics({ ...none, premium, providerSubscribers: 2 }, "30d", now);
  // In order: no tier counts as trader, "Pro" as pro, the unknown "gold" as trader, "free" as
  // nothing, then two provider subscriptions. Growth is 0 because nobody joined before 1 January.
  const mrr = trader + pro + trader + 0 + 2 * 64;
  expect(metrics).toMatchObject({ mrr, arr: mrr * 12, avgRevenuePerUser: mrr / 4, mrrGrowth: 0 });
  expect(metrics.tierBreakdown).toEqual([
    { name: "Trader", value: 1, revenue: trader },
    { name: "Pro", value: 1, revenue: pro },
    { name: "Gold", value: 1, revenue: 9.99 },
    { name: "Free", value: 1, revenue: 9.99 },
  ]);
});

it("grows against those who were there before the range, and tells who left", () => {
  // The second member joined at the very start of the range and so isn't counted as there before.
  // One trader has become two: 100 percent.
  const premium = [member("trader", at(2027, 0, 1)), member("trader", at(2027, 0, 24, 12))];
  // The last hour of the oldest month shown. One lapsed out of three makes 33.3 percent.
  const lapsed = [{ subscription_expiry: at(2026, 7, 31, 23) }];
  const metrics = revenueMetrics({ ...none, premium, lapsed }, "7d", now);
  expect(metrics).toMatchObject({ mrrGrowth: 100, churnRate: 33.3 });
  expect(metrics.monthlyData?.map(({ label, newSubs, churned }) => [label, newSubs, churned])).toEqual([
    ["Aug 2026", 0, 1],
    ["Sep 2026", 0, 0],
    ["Oct 2026", 0, 0],
    ["Nov 2026", 0, 0],
    ["Dec 2026", 0, 0],
    ["Jan 2027", 2, 0],
  ]);
  // Without members the churn is 0, not 100, and 3 × 64 is divided by 1.
  expect(revenueMetrics({ ...none, lapsed, providerSubscribers: 3 }, "7d", now)).toMatchObject({
    churnRate: 0,
    avgRevenuePerUser: 192,
  });
});

it.each<[unread: keyof typeof none, blank: string[]]>([
  ["providerSubscribers", ["mrr", "mrrGrowth", "arr", "avgRevenuePerUser", "providerSubscribers"]],
  ["payments", ["revenueByDay", "monthlyData"]],
  ["lapsed", ["churnRate", "monthlyData"]],
])("leaves out only what hangs on %s where they can't be read", (unread, blank) => {
  // The names are compared in order, so they must follow the order of keys in the returned object.
  const metrics = revenueMetrics({ ...none, [unread]: null }, "7d", now);
  const missing = Object.entries(metrics).filter(([, value]) => value === null);
  expect(missing.map(([name]) => name)).toEqual(blank);
});

it("takes payments from the very moment at which the range begins", () => {
  const start = new Date(2027, 0, 24, 12).getTime();
  const payments = [
    { created_at: new Date(start).toISOString(), amount: 5 },
    { created_at: new Date(start - 1000).toISOString(), amount: 7 },
  ];
  // The payment a second too early is missing from the days but still counts in its month: 5 + 7 =
  // 12.
  const { revenueByDay, monthlyData } = revenueMetrics({ ...none, payments }, "7d", now);
  expect(revenueByDay?.map(({ volume }) => volume)).toEqual([5, 0, 0, 0, 0, 0, 0, 0]);
  expect(monthlyData?.at(-1)).toMatchObject({ revenue: 12 });
});

it.each<[RevenueRange, number]>([
  ["7d", 8],
  ["30d", 31],
  ["90d", 91],
  ["1y", 366],
])("shows %s as %i days", (range, days) => expect(revenueMetrics(none, range, now).revenueByDay).toHaveLength(days));
