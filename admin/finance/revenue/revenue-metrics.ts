import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays, lastMonths } from "~/admin/day-bounds";
import { tally } from "~/admin/tally";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import { planPrices } from "~/core/backend/plan-prices.gen";
import { allByKey, allFromNewest } from "~/core/backend/rows";
import { capitalized } from "~/ui/format/capitalized";
import { dateText } from "~/ui/format/dates";
import { runningSubscriptions } from "../running-subscriptions";
import { type DayVolume, volumeByDay, volumeByMonth } from "../volume-by-day";

export type RevenueRange = "7d" | "30d" | "90d" | "1y";

const daysOf: Record<RevenueRange, number> = { "7d": 7, "30d": 30, "90d": 90, "1y": 365 };

const { trader, pro, elite } = planPrices;

/** Dollars a month by tier, also by names of earlier days. */
const revenueTierPrices: Record<string, number> = {
  free: 0,
  trader: trader.usd,
  pro: pro.usd,
  elite: elite.usd,
  basic: trader.usd,
  premium: pro.usd,
  enterprise: elite.usd,
};

/** What an active subscription to a provider counts a month. */
const providerPrice = 64;

/** What the figure counts, since those of other pages are others. */
export const mrrNote = `Memberships at list price, provider subscriptions at $${providerPrice}`;

interface RevenueRows {
  /** Whoever is premium now. */
  premium: { created_at: string; subscription_tier: string | null }[];
  /** Whoever was, with the end of it. */
  lapsed: { subscription_expiry: string | null }[];
  providerSubscribers: number;
  /** Completed ones, of the range and of the last six months. */
  payments: { created_at: string; amount: number }[];
}

export interface RevenueMetrics {
  /** Dollars a month. */
  mrr: number;
  /** In percent, against those who were there before the range. */
  mrrGrowth: number;
  totalSubscribers: number;
  providerSubscribers: number;
  arr: number;
  avgRevenuePerUser: number;
  /** In percent. */
  churnRate: number;
  revenueByDay: DayVolume[];
  monthlyData: { month: Date; label: string; revenue: number; newSubs: number; churned: number }[];
  tierBreakdown: { name: string; value: number; revenue: number }[];
}

const tierOf = ({ subscription_tier }: { subscription_tier: string | null }) =>
  (subscription_tier || "trader").toLowerCase();

const monthlyPrice = (profiles: { subscription_tier: string | null }[]) =>
  totalOf(profiles, (profile) => revenueTierPrices[tierOf(profile)] ?? trader.usd);

export function revenueMetrics(rows: RevenueRows, range: RevenueRange, now: Date): RevenueMetrics {
  const { premium, lapsed, providerSubscribers, payments } = rows;
  const start = subDays(now, daysOf[range]);
  const months = lastMonths(6, now);
  const mrr = monthlyPrice(premium) + providerPrice * providerSubscribers;
  // Without the providers' part, which has no history.
  const before = monthlyPrice(premium.filter(({ created_at }) => new Date(created_at) < start));
  const perMonth = (times: (string | null)[]) =>
    volumeByMonth(
      times.map((time) => ({ created_at: time ?? "", amount: 1 })),
      months,
    );
  const revenue = volumeByMonth(payments, months);
  const newSubs = perMonth(premium.map(({ created_at }) => created_at));
  const churned = perMonth(lapsed.map(({ subscription_expiry }) => subscription_expiry));
  return {
    mrr,
    mrrGrowth: before > 0 ? ((mrr - before) / before) * 100 : 0,
    totalSubscribers: premium.length,
    providerSubscribers,
    arr: mrr * 12,
    avgRevenuePerUser: mrr / (premium.length || 1),
    churnRate: premium.length && Math.round((lapsed.length / (premium.length + lapsed.length)) * 1000) / 10,
    revenueByDay: volumeByDay(
      payments.filter(({ created_at }) => new Date(created_at) >= start),
      lastDays(daysOf[range] + 1, now),
    ),
    monthlyData: months.map((month, at) => ({
      month,
      label: dateText(month, "MMM yyyy"),
      revenue: revenue[at] ?? 0,
      newSubs: newSubs[at] ?? 0,
      churned: churned[at] ?? 0,
    })),
    tierBreakdown: tally(premium.map(tierOf)).map(([tier, value]) => ({
      name: capitalized(tier),
      value,
      // Here, unlike above, a tier without a price has one.
      revenue: value * (revenueTierPrices[tier] || 9.99),
    })),
  };
}

async function fetchRevenueMetrics(range: RevenueRange): Promise<RevenueMetrics> {
  const client = getBackendClient();
  const now = new Date();
  const [firstMonth = now] = lastMonths(6, now);
  const since = new Date(Math.min(subDays(now, daysOf[range]).getTime(), firstMonth.getTime()));
  const [premium, lapsed, providerSubscribers, payments] = await Promise.all([
    allByKey("id", () => client.from("profiles").select("id, created_at, subscription_tier").eq("is_premium", true)),
    allByKey("id", () =>
      client
        .from("profiles")
        .select("id, subscription_expiry")
        .eq("is_premium", false)
        .not("subscription_expiry", "is", null),
    ),
    runningSubscriptions(now),
    allFromNewest(() =>
      client
        .from("payment_transactions")
        .select("id, created_at, amount")
        .eq("status", "completed")
        .gte("created_at", since.toISOString()),
    ),
  ]);
  return revenueMetrics({ premium, lapsed, providerSubscribers, payments }, range, now);
}

export const revenueOf = (range: RevenueRange) =>
  queryOptions({
    queryKey: ["admin-revenue-metrics", range],
    meta: { shows: ["profiles", "provider_subscriptions", "payment_transactions"] },
    queryFn: () => fetchRevenueMetrics(range),
    refetchOnMount: "always",
  });
