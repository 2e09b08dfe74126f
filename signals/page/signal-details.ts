import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";

const columns =
  "id, asset, asset_type, direction, order_type, entry_price, stop_loss, take_profit_1, take_profit_2, take_profit_3, stop_price, stop_reached_at, status, result, risk_level, timeframe, analysis, pnl_percentage, exit_reason, exit_price, created_at, closed_at, activated_at, manual_status, fill_price, provider_id, data_source, closed_data_source, providers (id, name, avatar_url, description, is_verified, win_rate, total_signals, followers_count)";

/** There is no such signal, or no longer. */
export class MissingSignal extends Error {}

async function readSignal(id: string) {
  const signal = await oneOrNone(getBackendClient().from("signals").select(columns).eq("id", id).maybeSingle());
  if (!signal) throw new MissingSignal("There is no such signal");
  return signal;
}

export type SignalDetails = Awaited<ReturnType<typeof readSignal>>;

export const signalDetails = (id: string | undefined) =>
  queryOptions({
    queryKey: ["signal-details", id],
    meta: { shows: ["signals", "providers"] },
    queryFn: id ? () => readSignal(id) : skipToken,
  });
