/*
 * Reads whom a user follows and subscribes to, joins both with the provider rows, and cancels
 * subscriptions. The two lists are fetched at the same time; the providers have to wait for them,
 * since their ids come from there.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { isHeld } from "~/account/subscription/provider-subscriptions";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, inLots, savedRow } from "~/core/backend/rows";

type Subscription = Pick<
  Tables<"provider_subscriptions">,
  "id" | "provider_id" | "status" | "tier" | "started_at" | "expires_at"
>;

/** A provider whom the user follows, pays for, or both. */
export interface MyProviderEntry
  extends Pick<
    Tables<"providers">,
    "id" | "name" | "avatar_url" | "win_rate" | "total_signals" | "is_verified" | "specializations"
  > {
  /** The subscription that still runs, also if it was cancelled. */
  subscription: Subscription | null;
  /**
   * Either flag can be true without the other, but at least one is, as a provider gets here only
   * by a follow or a held subscription.
   */
  isSubscribed: boolean;
  isFollowed: boolean;
  /**
   * Null for a provider who is only subscribed to.
   */
  followedAt: string | null;
}

export async function fetchMyProviders(userId: string): Promise<MyProviderEntry[]> {
  const client = getBackendClient();
  // Both lists are read in ranges. The fixed order keeps rows from being repeated or skipped
  // between one range and the next.
  const [follows, subscriptions] = await Promise.all([
    allRows((from, to) =>
      client
        .from("provider_followers")
        .select("provider_id, created_at")
        .eq("user_id", userId)
        .order("provider_id")
        .range(from, to),
    ),
    allRows((from, to) =>
      client
        .from("provider_subscriptions")
        .select("id, provider_id, status, tier, started_at, expires_at")
        .eq("user_id", userId)
        .order("id")
        .range(from, to),
    ),
  ]);
  const followedAt = new Map(follows.map((row) => [row.provider_id, row.created_at]));
  // One subscription is kept for each provider; if several are held, the last in the list wins.
  const held = new Map(subscriptions.filter(isHeld).map((row) => [row.provider_id, row]));
  // The set asks for each provider once: follows of a and b with subscriptions to b and c give a,
  // b and c.
  const providers = await inLots([...new Set([...followedAt.keys(), ...held.keys()])], (ids) =>
    client
      .from("providers")
      .select("id, name, avatar_url, win_rate, total_signals, is_verified, specializations")
      .in("id", ids),
  );
  return providers.map((provider) => ({
    ...provider,
    subscription: held.get(provider.id) ?? null,
    isSubscribed: held.has(provider.id),
    isFollowed: followedAt.has(provider.id),
    followedAt: followedAt.get(provider.id) ?? null,
  }));
}

/**
 * Without a user id the query is skipped and doesn't run.
 */
export const myProviders = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["my-providers", userId],
    meta: { shows: ["provider_followers", "provider_subscriptions", "providers"] },
    queryFn: userId ? () => fetchMyProviders(userId) : skipToken,
  });

/** Changes the status alone, since what was paid for stays open until it ends. */
export async function cancelSubscription(subscriptionId: string): Promise<void> {
  const subscriptions = getBackendClient().from("provider_subscriptions");
  // An update that matches no row is no error to the database. Asking for the changed id back
  // shows whether anything was changed.
  const change = subscriptions.update({ status: "cancelled" }).eq("id", subscriptionId);
  await savedRow(change.select("id").maybeSingle(), "This subscription can't be cancelled");
}
