/*
 * Holds the reads behind a provider's home: the active signals, the latest closed ones and the
 * figures of the week. Each query pairs a read with a cache key that includes the provider's id,
 * so that two providers never share an entry, and takes the same rule of freshness. The weekly
 * figures join four counts with the record of closed signals and leave the arithmetic to
 * weeklyStats.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, countOf, countOnly, rowsOf } from "~/core/backend/rows";
import { readRecord } from "~/discovery/profile/closed-signals";
import { rightNow } from "~/ui/clock";
import { weekBefore, weeklyStats } from "./weekly-stats";

/** Signals start and end by themselves, so a home that opens again after a minute reads them again. */
export const fresh = { staleTime: 60_000, refetchOnMount: true };

const signals = () => getBackendClient().from("signals");

/**
 * Reads range by range, with the bounds handed in by allRows. Ordering by id as well settles ties
 * between signals with the same created_at; without it, rows could change places between two
 * ranges, and one could be skipped or read twice.
 */
const readActive = (providerId: string) =>
  allRows((from, to) =>
    signals()
      .select("id, asset, direction, entry_price, fill_price, created_at")
      .eq("provider_id", providerId)
      .eq("status", "active")
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );

export const activeSignals = (providerId: string) =>
  queryOptions({
    ...fresh,
    queryKey: ["provider-dashboard-active-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: () => readActive(providerId),
  });

/**
 * In descending order Postgres puts nulls first. Signals without a closing time are therefore sent
 * to the end, or they would use up the 20 places before the latest ones.
 */
const readLastClosed = (providerId: string) =>
  rowsOf(
    signals()
      .select("id, asset, direction, entry_price, fill_price, result, pnl_percentage, created_at, closed_at")
      .eq("provider_id", providerId)
      .eq("status", "closed")
      .order("closed_at", { ascending: false, nullsFirst: false })
      .limit(20),
  );

export const lastClosedSignals = (providerId: string) =>
  queryOptions({
    ...fresh,
    queryKey: ["provider-dashboard-closed-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: () => readLastClosed(providerId),
  });

/** Who pays for the provider now, to be counted. */
const activeSubscriptions = (providerId: string) =>
  getBackendClient().from("subscriptions").select("id", countOnly).eq("provider_id", providerId).eq("status", "active");

/** Who has begun to follow the provider in the last seven days, to be counted. */
export const newFollowers = (providerId: string, now: Date) =>
  getBackendClient()
    .from("provider_followers")
    .select("id", countOnly)
    .eq("provider_id", providerId)
    .gte("created_at", weekBefore(now).toISOString());

/**
 * The five reads run together and all must succeed: if one fails, the whole query fails, and no
 * figure is worked out from a part of them.
 */
async function readWeeklyStats(providerId: string) {
  // The same instant sets the start of the week for the counts and goes on to weeklyStats, so both
  // work from the same moment.
  const now = rightNow();
  const weekStart = weekBefore(now).toISOString();
  // Gives each count a query of its own, so the date filter of the second stays out of the first.
  const active = () => signals().select("id", countOnly).eq("provider_id", providerId).eq("status", "active");
  const [activeSignals, activeBefore, totalSubscribers, subscribersDelta, closed] = await Promise.all([
    countOf(active()),
    countOf(active().lt("created_at", weekStart)),
    countOf(activeSubscriptions(providerId)),
    countOf(activeSubscriptions(providerId).gte("created_at", weekStart)),
    readRecord(providerId),
  ]);
  // What remains are the active signals created since the week began: 12 active, 9 of them older,
  // gives 3.
  const activeSignalsDelta = activeSignals - activeBefore;
  return weeklyStats({ activeSignals, activeSignalsDelta, totalSubscribers, subscribersDelta }, closed, now);
}

export const providerWeeklyStats = (providerId: string) =>
  queryOptions({
    ...fresh,
    queryKey: ["provider-weekly-stats", providerId],
    meta: { shows: ["signals", "provider_subscriptions"] },
    queryFn: () => readWeeklyStats(providerId),
  });
