/*
 * Reads up to 100 active signals, newest first, together with their providers and engagement
 * figures. The query options keep them under one cache key and ask again every 20 seconds.
 * ActiveSignal is derived from the same read, so the type and the function can't drift apart.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

const columns =
  "id, asset, asset_type, direction, entry_price, fill_price, stop_loss, take_profit_1, take_profit_2, take_profit_3, created_at, activated_at, status, is_premium, provider_id, rr_ratio, rr_progress, risk_level, timeframe, result, manual_status, providers (id, name, avatar_url, is_verified, win_rate, performance_score, provider_tier, enforcement_status), signal_engagement_audit (engagement_velocity_score, anomaly_flag)";

async function readActiveSignals() {
  const signals = getBackendClient().from("signals").select(columns).in("status", ["active"]);
  const rows = await rowsOf(signals.order("created_at", { ascending: false }).limit(100));
  // Filtered after the limit, so fewer than 100 rows can come back although more signals are
  // active.
  return rows.filter((row) => row.providers !== null);
}

export type ActiveSignal = Awaited<ReturnType<typeof readActiveSignals>>[number];

/** The newest running signals of all providers, the same for every reader of the feed. */
export const activeSignals = queryOptions({
  queryKey: ["actionable-signals-raw"],
  meta: { shows: ["signals", "providers", "signal_engagement_audit"] },
  queryFn: readActiveSignals,
  staleTime: 10_000,
  refetchInterval: 20_000,
});
