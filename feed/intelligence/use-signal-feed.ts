import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useAuth } from "~/core/session/use-auth";
import type { AssetClass, SignalStatus } from "~/signals/signal";
import { affinityContext } from "./affinity-context";
import { feedSignals } from "./feed-signals";
import { rankFeed } from "./rank-feed";

interface SignalFeedOptions {
  /** Keeps all when it is missing or empty. */
  statusFilter?: SignalStatus[];
  assetTypeFilter?: AssetClass;
  /** How many of the newest signals take part. */
  fetchLimit?: number;
  /** How many of them are handed back. */
  rankLimit?: number;
  /** Milliseconds. */
  refetchInterval?: number;
  /** Keeps the reads of two places apart. */
  queryKeySuffix?: string;
}

/** Signals ranked for the signed-in user, best first, and read again and again. */
export function useSignalFeed({
  fetchLimit = 200,
  rankLimit = 50,
  refetchInterval = 30_000,
  queryKeySuffix = "",
  ...filter
}: SignalFeedOptions) {
  const { user } = useAuth();
  const rows = useQuery(feedSignals({ ...filter, fetchLimit }, refetchInterval, queryKeySuffix));
  const context = useQuery(affinityContext(user?.id));
  const signals = useMemo(
    () => rows.data && rankFeed(rows.data, context.data ?? null, rankLimit),
    [rows.data, context.data, rankLimit],
  );
  return {
    signals,
    // Waits for both reads, or the order would change under the reader's eyes.
    isLoading: rows.isLoading || context.isLoading,
    error: rows.error,
    refetch: rows.refetch,
  };
}
