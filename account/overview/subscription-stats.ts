/*
 * Reads three counts and the date of the earliest follow at the same time and offers them as one
 * cached query per user.
 */
import { queryOptions } from "@tanstack/react-query";
import { startOfMonth } from "date-fns/startOfMonth";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly, rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

async function readStats(userId: string) {
  const client = getBackendClient();
  // Builds a fresh query on each call, so the filter for this month doesn't touch the total count.
  const countIn = (table: "provider_followers" | "copied_signals") =>
    client.from(table).select("id", countOnly).eq("user_id", userId);
  const follows = client.from("provider_followers").select("created_at").eq("user_id", userId);
  // One failed read fails them all, so no half-filled result is cached. The month begins at local
  // midnight: two hours ahead of UTC, May starts at April 30, 22:00 UTC.
  const [followedProviders, totalSignalsCopied, signalsThisMonth, [first]] = await Promise.all([
    countOf(countIn("provider_followers")),
    countOf(countIn("copied_signals")),
    countOf(countIn("copied_signals").gte("copied_at", startOfMonth(rightNow()).toISOString())),
    rowsOf(follows.order("created_at").limit(1)),
  ]);
  return { followedProviders, totalSignalsCopied, signalsThisMonth, memberSince: first?.created_at ?? null };
}

export const subscriptionStats = (userId: string) =>
  queryOptions({
    queryKey: ["subscription-stats", userId],
    meta: { shows: ["provider_followers", "copied_signals"] },
    queryFn: () => readStats(userId),
  });
