import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import type { PriceMap } from "../current-prices";

/** A signal that waits for the market to reach its entry. */
export interface PendingSignalItem {
  id: string;
  asset: string;
  direction: string;
  created_at: string;
  provider_id: string;
  order_type: string;
  /** Null when only subscribers may see the levels. */
  entry_price: number | null;
  /** For stop-limit orders: the price that the market has to reach before the entry counts. */
  stop_price: number | null;
  stop_reached_at: string | null;
  stop_loss: number | null;
  take_profit_1: number | null;
  is_premium: boolean;
  provider_name: string | null;
  provider_avatar: string | null;
  provider_verified: boolean;
  current_price: number | null;
}

const columns =
  "id, asset, asset_type, direction, order_type, entry_price, stop_price, stop_reached_at, stop_loss, take_profit_1, created_at, provider_id, is_premium, providers (name, avatar_url, is_verified)";

async function readPendingSignals(providerId: string | undefined, limit: number) {
  let request = getBackendClient().from("signals").select(columns).eq("status", "pending");
  if (providerId) request = request.eq("provider_id", providerId);
  return rowsOf(request.order("created_at", { ascending: false }).limit(limit));
}

/** The beginning of the keys of all these reads, whichever provider they are for. */
export const allPending = ["pending-signals"];

export const pendingSignals = (providerId: string | undefined, limit: number) =>
  queryOptions({
    queryKey: [...allPending, providerId, limit],
    meta: { shows: ["signals", "providers"] },
    queryFn: () => readPendingSignals(providerId, limit),
    staleTime: 30_000,
    refetchInterval: 60_000,
  });

/** A row as it is read. */
export type PendingRow = Awaited<ReturnType<typeof readPendingSignals>>[number];

const numberOrNull = (value: number | string | null) => (value === null ? null : Number(value));

export const pendingSignalItem = (row: PendingRow, prices: PriceMap): PendingSignalItem => ({
  id: row.id,
  asset: row.asset,
  direction: row.direction,
  created_at: row.created_at,
  provider_id: row.provider_id,
  order_type: row.order_type ?? "",
  entry_price: numberOrNull(row.entry_price),
  stop_price: numberOrNull(row.stop_price),
  stop_reached_at: row.stop_reached_at,
  stop_loss: numberOrNull(row.stop_loss),
  take_profit_1: numberOrNull(row.take_profit_1),
  is_premium: row.is_premium ?? false,
  provider_name: row.providers?.name ?? null,
  provider_avatar: row.providers?.avatar_url ?? null,
  provider_verified: Boolean(row.providers?.is_verified),
  current_price: prices[row.asset]?.current_price ?? null,
});
