import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";

/** What makes a signal matter more to this user than to others. */
export interface ActionableRelevance {
  /** Providers that the user follows or subscribes to. */
  providerIds: ReadonlySet<string>;
  /** Signals that the user has bookmarked. */
  signalIds: ReadonlySet<string>;
}

export const noRelevance: ActionableRelevance = { providerIds: new Set(), signalIds: new Set() };

async function readRelevance(userId: string, known = noRelevance): Promise<ActionableRelevance> {
  const client = getBackendClient();
  const subscriptions = client.from("provider_subscriptions").select("provider_id").eq("user_id", userId);
  const [followed, subscribed, saved] = await Promise.all([
    rowsOf(client.from("provider_followers").select("provider_id").eq("user_id", userId)).catch(() => []),
    rowsOf(subscriptions.eq("status", "active")).catch(() => []),
    rowsOf(client.from("bookmarks").select("signal_id").eq("user_id", userId)).catch(() => null),
  ]);
  return {
    providerIds: new Set([...followed, ...subscribed].map((row) => row.provider_id)),
    // If the bookmarks can't be read, the stars on the cards stay as they were.
    signalIds: saved ? new Set(saved.flatMap((row) => row.signal_id ?? [])) : known.signalIds,
  };
}

export const actionableRelevance = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["actionable-relevance", userId],
    meta: { shows: ["provider_followers", "provider_subscriptions", "bookmarks"] },
    queryFn: userId
      ? ({ client, queryKey }) => readRelevance(userId, client.getQueryData<ActionableRelevance>(queryKey))
      : skipToken,
    staleTime: 180_000,
  });

export const useActionableRelevance = () => useQuery(actionableRelevance(useAuth().user?.id));
