/*
 * Reads what the engagement card shows, as two sets of query options keyed by provider. One
 * gathers five counts and lets trustMetrics, which does no reading itself, turn them into two
 * rates. The other fetches the latest follows and joins their profiles in memory.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly, oneOrNone, rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { newFollowers } from "./home-reads";

interface TrustCounts {
  followers: number;
  /**
   * Can be larger than followers, as it is counted from a table of its own. That is why the
   * retention rate needs a cap.
   */
  activeSubscribers: number;
  newFollowers: number;
  signals: number;
  copies: number;
}

/** How a provider's audience responds. Both rates are percents from 0 to 100. */
export interface TrustMetrics {
  totalFollowers: number;
  activeSubscribers: number;
  retentionRate: number;
  signalOpenRate: number;
  newFollowersLast7Days: number;
}

/** The share of possible copies, in percent, that counts as full engagement. */
const fullEngagement = 10;

/**
 * With 40 followers, 10 active subscribers, 20 signals and 8 copies, retention is 10 / 40, so 25.
 * The copies are 8 of 20 * 40 = 800 chances, so 1 percent, and times fullEngagement that gives 10.
 */
export function trustMetrics({
  followers,
  activeSubscribers,
  newFollowers,
  signals,
  copies,
}: TrustCounts): TrustMetrics {
  // Each follower could copy each signal once. Counting at least one follower leaves a lack of
  // signals as the only way to 0 chances, and the rate below is then 0 instead of a division by
  // zero.
  const chances = signals * Math.max(followers, 1);
  return {
    totalFollowers: followers,
    activeSubscribers,
    retentionRate: followers > 0 ? Math.min((activeSubscribers / followers) * 100, 100) : 0,
    signalOpenRate: chances > 0 ? Math.min((copies / chances) * 100 * fullEngagement, 100) : 0,
    newFollowersLast7Days: newFollowers,
  };
}

async function readTrustMetrics(providerId: string): Promise<TrustMetrics> {
  const client = getBackendClient();
  const followed = client.from("provider_followers").select("id", countOnly).eq("provider_id", providerId);
  const subscribed = client.from("subscriptions").select("id", countOnly).eq("provider_id", providerId);
  // Read one after another, since these figures stand far down the page, and reads for what is above them shouldn't
  // wait.
  const followers = await countOf(followed);
  const activeSubscribers = await countOf(subscribed.eq("status", "active"));
  const gained = await countOf(newFollowers(providerId, rightNow()));
  const signals = await countOf(client.from("signals").select("id", countOnly).eq("provider_id", providerId));
  // An empty answer counts as no copies.
  const copies = (await oneOrNone(client.rpc("count_copies_of_mine"))) ?? 0;
  return trustMetrics({ followers, activeSubscribers, newFollowers: gained, signals, copies });
}

export const providerTrustMetrics = (providerId: string) =>
  queryOptions({
    queryKey: ["trust-metrics", providerId],
    meta: { shows: ["provider_followers", "provider_subscriptions", "signals", "copied_signals"], fillsIn: true },
    queryFn: () => readTrustMetrics(providerId),
  });

async function readRecentFollows(providerId: string) {
  const client = getBackendClient();
  const follows = await rowsOf(
    client
      .from("provider_followers")
      .select("id, user_id, created_at")
      .eq("provider_id", providerId)
      .order("created_at", { ascending: false })
      .limit(5),
  );
  // Without follows there are no ids to look up, which saves the second request.
  if (follows.length === 0) return [];
  const ids = follows.map(({ user_id }) => user_id);
  // Followers whose profile can't be read are still shown.
  const { data } = await client.from("profiles").select("user_id, full_name, avatar_url").in("user_id", ids);
  // If the profiles can't be read, data is null and the map stays empty. Each follow then gets an
  // undefined profile, and the order of the follows, newest first, is kept either way.
  const profiles = new Map(data?.map((profile) => [profile.user_id, profile]));
  return follows.map((follow) => ({ ...follow, profile: profiles.get(follow.user_id) }));
}

/**
 * Derived from the read, so a change to the selected columns shows up in the card's types.
 */
export type RecentFollow = Awaited<ReturnType<typeof readRecentFollows>>[number];

export const recentFollows = (providerId: string) =>
  queryOptions({
    queryKey: ["subscriber-activity", providerId],
    meta: { shows: ["provider_followers", "profiles"], fillsIn: true },
    queryFn: () => readRecentFollows(providerId),
  });
