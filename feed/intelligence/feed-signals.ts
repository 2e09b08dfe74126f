import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import type { AssetClass, SignalStatus } from "~/signals/signal";

/**
 * What the ranking and the cards need. Without `activated_at`, a running signal would look like a waiting one. `!inner`
 * leaves out signals whose provider can't be read.
 */
const columns =
  "id, asset, direction, entry_price, stop_loss, take_profit_1, fill_price, status, pnl_percentage, rr_ratio, created_at, activated_at, provider_id, providers!inner (name, avatar_url, is_verified, performance_score, win_rate), signal_engagement_audit (engagement_velocity_score)";

interface FeedFilter {
  /** Keeps all when it is missing or empty. */
  statusFilter?: SignalStatus[];
  assetTypeFilter?: AssetClass;
  fetchLimit: number;
}

async function readSignals({ statusFilter = [], assetTypeFilter, fetchLimit }: FeedFilter) {
  let request = getBackendClient().from("signals").select(columns);
  if (statusFilter.length > 0) request = request.in("status", statusFilter);
  if (assetTypeFilter) request = request.eq("asset_type", assetTypeFilter);
  return rowsOf(request.order("created_at", { ascending: false }).limit(fetchLimit));
}

export type FeedSignal = Awaited<ReturnType<typeof readSignals>>[number];

export const feedSignals = (filter: FeedFilter, refetchInterval: number, keySuffix: string) =>
  queryOptions({
    queryKey: [
      "signal-feed-engine",
      filter.statusFilter ?? null,
      filter.assetTypeFilter ?? null,
      filter.fetchLimit,
      keySuffix,
    ],
    meta: { shows: ["signals", "providers", "signal_engagement_audit"] },
    queryFn: () => readSignals(filter),
    refetchInterval,
    staleTime: Math.floor(refetchInterval / 2),
    // Otherwise signals from an earlier visit would be shown until the next regular read.
    refetchOnMount: true,
  });
