/*
 * Describes the reads behind a provider's public page as query options, so that components which
 * ask for the same thing share one key and one cache entry. Each read is switched off with
 * `skipToken` while the id or author it needs is missing.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { isUuid } from "~/core/backend/is-uuid";
import { lateClient } from "~/core/backend/late-client";
import { allRows, countOf, countOnly, rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { type ProviderRecord, readProvider } from "../provider-record";
import { activityStart, monthlyActivity } from "./monthly-activity";

/**
 * A provider who doesn't exist and one who is inactive both end as null, which is a successful
 * result and not an error.
 */
export const publicProvider = (id: string | undefined) =>
  queryOptions({
    queryKey: ["public-provider", id],
    meta: { shows: ["providers"] },
    // Providers who aren't active have no public page.
    queryFn: id ? async () => readProvider(id).then((one) => (one?.is_active ? one : null)) : skipToken,
  });

async function readCounts(providerId: string) {
  const client = await lateClient();
  // A function, because each count needs a query of its own to add its status filter to.
  const count = () => client.from("signals").select("id", countOnly).eq("provider_id", providerId);
  // The two filters are opposites, so a signal with a status counts once: "pending" falls under
  // `closed`, like everything else that isn't "active".
  const [active, closed] = await Promise.all([
    countOf(count().eq("status", "active")),
    countOf(count().neq("status", "active")),
  ]);
  return { active, closed };
}

/** How many of a provider's signals are running, and how many aren't, whether they have ended or never began. */
export const signalCounts = (providerId: string | undefined) =>
  queryOptions({
    queryKey: ["provider-signal-stats", providerId],
    meta: { shows: ["signals"] },
    queryFn: isUuid(providerId) ? () => readCounts(providerId) : skipToken,
  });

async function readActivity(providerId: string) {
  const client = await lateClient();
  // Read once, so that the start of the period and the grouping by month agree even if a month
  // ends during the read.
  const now = rightNow();
  // Rows are fetched in ranges, which needs a fixed order. Signals created at the same moment are
  // told apart by `id`; otherwise one could appear in two ranges or in none.
  const signals = await allRows((from, to) =>
    client
      .from("signals")
      .select("created_at")
      .eq("provider_id", providerId)
      .gte("created_at", activityStart(now).toISOString())
      .order("created_at")
      .order("id")
      .range(from, to),
  );
  return monthlyActivity(
    signals.map((signal) => signal.created_at),
    now,
  );
}

export const providerActivity = (providerId: string | undefined) =>
  queryOptions({
    queryKey: ["provider-monthly-activity", providerId],
    meta: { shows: ["signals"] },
    queryFn: isUuid(providerId) ? () => readActivity(providerId) : skipToken,
  });

/**
 * Posts belong to the user behind the provider, so a provider without `user_id` has nothing to
 * read. For two minutes a result counts as fresh, and a component that mounts in that time takes
 * it from the cache without another request.
 */
export const recentPosts = ({ id, user_id: author }: ProviderRecord) =>
  queryOptions({
    queryKey: ["provider-public-feed", id],
    meta: { shows: ["feed_posts"] },
    queryFn: author
      ? async () =>
          rowsOf(
            (await lateClient())
              .from("feed_posts")
              .select("id, content, created_at, like_count, comment_count, post_type")
              .eq("user_id", author)
              .order("created_at", { ascending: false })
              .limit(5),
          )
      : skipToken,
    staleTime: 120_000,
  });
