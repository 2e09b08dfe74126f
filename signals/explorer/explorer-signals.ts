import { keepPreviousData, queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import type { AssetClass, SignalStatus, TradeDirection } from "../signal";

export interface ExplorerFilters {
  assetClass: "all" | AssetClass;
  status: "all" | SignalStatus;
  direction: "all" | TradeDirection;
}

export const noFilters: ExplorerFilters = { assetClass: "all", status: "all", direction: "all" };

/** How many of the awaiting signals stand above the list. */
export const awaitingLimit = 12;

const columns =
  "id, asset, asset_type, direction, entry_price, stop_loss, take_profit_1, fill_price, status, result, pnl_percentage, rr_ratio, created_at, activated_at, provider_id, providers (name, avatar_url, is_verified, performance_score, win_rate)";

async function readSignals({ assetClass, status, direction }: ExplorerFilters) {
  let request = getBackendClient().from("signals").select(columns);
  if (assetClass !== "all") request = request.eq("asset_type", assetClass);
  if (status !== "all") request = request.eq("status", status);
  if (direction !== "all") request = request.eq("direction", direction);
  return rowsOf(request.order("created_at", { ascending: false }).limit(100));
}

export type ExplorerSignal = Awaited<ReturnType<typeof readSignals>>[number];

/** The beginning of the keys of all these reads, whatever their filters. */
export const allExplored = ["signals-explorer"];

export const explorerSignals = (filters: ExplorerFilters) =>
  queryOptions({
    queryKey: [...allExplored, filters.assetClass, filters.status, filters.direction],
    meta: { shows: ["signals", "providers"] },
    queryFn: () => readSignals(filters),
    staleTime: 30_000,
    // The list stays in its place until the next one is there.
    placeholderData: keepPreviousData,
  });
