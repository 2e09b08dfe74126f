/*
 * Works out revenue figures from profiles, payments and a count of provider subscriptions.
 * `fetchRevenueMetrics` reads the four sources and hands them to `revenueMetrics`, which does no
 * reading itself and can be tested with plain rows. A source that couldn't be read arrives as null
 * and blanks just the figures that depend on it. One `now` runs through all the steps, so range,
 * months and running subscriptions refer to the same moment.
 */
import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays, lastMonths } from "~/admin/day-bounds";
import { readEach } from "~/admin/read-each";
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

/** Each null where it couldn't be read. */
interface RevenueRows {
  /** Whoever is premium now. */
  premium: { created_at: string; subscription_tier: string | null }[] | null;
  /** Whoever was, with the end of it. */
  lapsed: { subscription_expiry: string | null }[] | null;
  providerSubscribers: number | null;
  /** Completed ones, of the range and of the last six months. */
  payments: { created_at: string; amount: number }[] | null;
}

export interface WholeRevenueMetrics {
  /** Dollars a month. */
  mrr: number;
  /** In percent, against those who were there before the range. */
  mrrGrowth: number;
  /**
   * Memberships alone; subscriptions to providers are counted in the next field.
   */
  totalSubscribers: number;
  providerSubscribers: number;
  arr: number;
  /**
   * The whole `mrr`, with the providers' part, divided by the number of memberships.
   */
  avgRevenuePerUser: number;
  /** In percent. */
  churnRate: number;
  revenueByDay: DayVolume[];
  /**
   * Oldest month first. `newSubs` is counted from those who are premium now, so someone who joined
   * and has since lapsed appears under `churned` alone.
   */
  monthlyData: { month: Date; label: string; revenue: number; newSubs: number; churned: number }[];
  /**
   * `revenue` is priced by another rule than `mrr`, so the tiers needn't add up to it.
   */
  tierBreakdown: { name: string; value: number; revenue: number }[];
}

/** Each null where rows are missing on which it hangs. */
export type RevenueMetrics = { [Name in keyof WholeRevenueMetrics]: WholeRevenueMetrics[Name] | null };

/**
 * Looks for null itself, so a figure of 0 still counts as read.
 */
export const isWhole = (metrics: RevenueMetrics): metrics is WholeRevenueMetrics =>
  !Object.values(metrics).includes(null);

type Rows<Part extends keyof RevenueRows> = NonNullable<RevenueRows[Part]>;

/**
 * A null or empty tier counts as trader. Lower case is needed because the price table is keyed
 * that way.
 */
const tierOf = ({ subscription_tier }: { subscription_tier: string | null }) =>
  (subscription_tier || "trader").toLowerCase();

/**
 * `??` keeps the price of 0 for "free"; only a name that the table lacks falls back to the trader
 * price.
 */
const monthlyPrice = (profiles: { subscription_tier: string | null }[]) =>
  totalOf(profiles, (profile) => revenueTierPrices[tierOf(profile)] ?? trader.usd);

function recurring(premium: Rows<"premium">, providerSubscribers: number, start: Date) {
  const mrr = monthlyPrice(premium) + providerPrice * providerSubscribers;
  // Without the providers' part, which has no history.
  const before = monthlyPrice(premium.filter(({ created_at }) => new Date(created_at) < start));
  // Both divisions are guarded: growth is 0 when nobody was there before the range, and the
  // average divides by at least 1.
  return {
    mrr,
    mrrGrowth: before > 0 ? ((mrr - before) / before) * 100 : 0,
    arr: mrr * 12,
    avgRevenuePerUser: mrr / (premium.length || 1),
  };
}

function byMonth(premium: Rows<"premium">, lapsed: Rows<"lapsed">, payments: Rows<"payments">, now: Date) {
  const months = lastMonths(6, now);
  // Counts events with the function that sums money, by giving each an amount of 1.
  const perMonth = (times: (string | null)[]) =>
    volumeByMonth(
      times.map((time) => ({ created_at: time ?? "", amount: 1 })),
      months,
    );
  const revenue = volumeByMonth(payments, months);
  const newSubs = perMonth(premium.map(({ created_at }) => created_at));
  const churned = perMonth(lapsed.map(({ subscription_expiry }) => subscription_expiry));
  return months.map((month, at) => ({
    month,
    label: dateText(month, "MMM yyyy"),
    revenue: revenue[at] ?? 0,
    newSubs: newSubs[at] ?? 0,
    churned: churned[at] ?? 0,
  }));
}

/**
 * Takes the place of the result of `recurring`, so it needs the same keys as that.
 */
const unread = { mrr: null, mrrGrowth: null, arr: null, avgRevenuePerUser: null };

/**
 * The `&&` chains pass a null straight through, while an empty array is truthy and gets
 * calculated. `providerSubscribers` is compared with null explicitly because 0 is a valid count.
 * Churn is rounded to one decimal: 1 of 3 gives 333.3, rounded to 333, then 33.3. Payments are
 * filtered by `start` for the days only, since the rows may reach further back for the months.
 */
export function revenueMetrics(rows: RevenueRows, range: RevenueRange, now: Date): RevenueMetrics {
  const { premium, lapsed, providerSubscribers, payments } = rows;
  const start = subDays(now, daysOf[range]);
  return {
    ...(premium && providerSubscribers !== null ? recurring(premium, providerSubscribers, start) : unread),
    totalSubscribers: premium?.length ?? null,
    providerSubscribers,
    churnRate:
      premium && lapsed && premium.length && Math.round((lapsed.length / (premium.length + lapsed.length)) * 1000) / 10,
    revenueByDay:
      payments &&
      volumeByDay(
        payments.filter(({ created_at }) => new Date(created_at) >= start),
        lastDays(daysOf[range] + 1, now),
      ),
    monthlyData: premium && lapsed && payments && byMonth(premium, lapsed, payments, now),
    tierBreakdown:
      premium &&
      tally(premium.map(tierOf)).map(([tier, value]) => ({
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
  // The earlier of the two starts, so one read serves both charts: "1y" reaches back beyond the
  // six months, while for "7d" the first month decides.
  const since = new Date(Math.min(subDays(now, daysOf[range]).getTime(), firstMonth.getTime()));
  const rows = await readEach({
    premium: () =>
      allByKey("id", () => client.from("profiles").select("id, created_at, subscription_tier").eq("is_premium", true)),
    // A profile that isn't premium and has no expiry is left out, so it doesn't count as churn.
    lapsed: () =>
      allByKey("id", () =>
        client
          .from("profiles")
          .select("id, subscription_expiry")
          .eq("is_premium", false)
          .not("subscription_expiry", "is", null),
      ),
    providerSubscribers: () => runningSubscriptions(now),
    payments: () =>
      allFromNewest(() =>
        client
          .from("payment_transactions")
          .select("id, created_at, amount")
          .eq("status", "completed")
          .gte("created_at", since.toISOString()),
      ),
  });
  return revenueMetrics(rows, range, now);
}

export const revenueOf = (range: RevenueRange) =>
  queryOptions({
    queryKey: ["admin-revenue-metrics", range],
    meta: { shows: ["profiles", "provider_subscriptions", "payment_transactions"] },
    queryFn: () => fetchRevenueMetrics(range),
    refetchOnMount: "always",
  });
