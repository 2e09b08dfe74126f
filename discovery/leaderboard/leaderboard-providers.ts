/*
 * Reads active providers from the backend, which filters and sorts them, and hands them to the
 * view through a cached query. The filter is both the query key and the argument of the read, so
 * each combination of values has its own cache entry.
 */
import { keepPreviousData, queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { quoted, rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import type { ProviderRecord } from "../provider-record";
import type { SortKey } from "./leaderboard-query";

interface LeaderboardFilter {
  sortBy: SortKey;
  minTrades: number;
  showVerifiedOnly: boolean;
  /** New providers are at first shown to Elite members only. */
  includeEarlyAccess: boolean;
}

function readProviders({ sortBy, minTrades, showVerifiedOnly, includeEarlyAccess }: LeaderboardFilter) {
  let request = getBackendClient().from("providers").select("*").eq("is_active", true);
  // A minimum of 0 adds no condition, because even a comparison with 0 would drop rows whose count
  // is null.
  if (minTrades > 0) request = request.gte("total_signals", minTrades);
  if (showVerifiedOnly) request = request.eq("is_verified", true);
  if (!includeEarlyAccess) {
    const now = quoted(rightNow().toISOString());
    request = request.or(`early_access_until.is.null,early_access_until.lte.${now}`);
  }
  // The cut to 100 comes after filtering and sorting, and rows without a figure go last. Whatever
  // the view narrows later, it narrows within these rows.
  return rowsOf(request.order(sortBy, { ascending: false, nullsFirst: false }).limit(100));
}

const leaderboardProviders = (filter: LeaderboardFilter) =>
  queryOptions({
    queryKey: ["leaderboard-providers", filter],
    meta: { shows: ["providers"] },
    queryFn: () => readProviders(filter),
    // Keeps showing the old ranks until the new ones are there.
    placeholderData: keepPreviousData,
  });

/**
 * One shared array keeps its identity between renders, so the view's memos don't run again while
 * there is no data.
 */
const none: ProviderRecord[] = [];

export function useLeaderboardProviders({
  enabled = true,
  includeEarlyAccess = false,
  ...filter
}: Omit<LeaderboardFilter, "includeEarlyAccess"> & { enabled?: boolean; includeEarlyAccess?: boolean }) {
  const query = useQuery({ ...leaderboardProviders({ ...filter, includeEarlyAccess }), enabled });
  const { data: providers = none, isLoading, error, isError, isPlaceholderData, refetch } = query;
  return { providers, isLoading, error, isError, isPlaceholderData, refetch };
}
