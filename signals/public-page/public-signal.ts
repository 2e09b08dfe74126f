import { queryOptions, skipToken } from "@tanstack/react-query";
import { lateClient } from "~/core/backend/late-client";
import { oneOrNone } from "~/core/backend/rows";

// The levels are left out here, so that nobody can find them in the answer.
const columns =
  "id, asset, direction, asset_type, timeframe, risk_level, status, result, analysis, is_premium, created_at, providers (id, name, avatar_url, description, is_verified, win_rate, total_signals, followers_count, is_active)";

async function readSignal(id: string) {
  const signal = await oneOrNone((await lateClient()).from("signals").select(columns).eq("id", id).maybeSingle());
  // A provider who isn't active has no public page, and isn't shown.
  return signal && { ...signal, providers: signal.providers?.is_active ? signal.providers : null };
}

export type PublicSignal = NonNullable<Awaited<ReturnType<typeof readSignal>>>;

export const publicSignal = (id: string | undefined) =>
  queryOptions({
    queryKey: ["public-signal", id],
    meta: { shows: ["signals", "providers"] },
    queryFn: id ? () => readSignal(id) : skipToken,
  });

const finished = ["closed", "hit_tp", "hit_sl"];

export const isFinished = (status: string): boolean => finished.includes(status);
