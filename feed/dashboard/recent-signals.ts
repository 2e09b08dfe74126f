import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { gatherCalls } from "~/core/backend/gather-calls";
import { rowsOf } from "~/core/backend/rows";
import { useLiveRows } from "~/core/backend/use-live-rows";

const columns =
  "id, asset, asset_type, direction, entry_price, fill_price, stop_loss, take_profit_1, status, result, pnl_percentage, activated_at, created_at, provider_id, providers (name, avatar_url, win_rate, is_verified)";

const signals = () => getBackendClient().from("signals").select(columns);

async function readLatest(read: ReturnType<typeof signals>, by: "created_at" | "closed_at") {
  const rows = await rowsOf(read.order(by, { ascending: false }).limit(20));
  return rows.map(({ providers: provider, ...row }) => ({
    ...row,
    provider_name: provider?.name ?? null,
    provider_avatar: provider?.avatar_url ?? null,
    provider_win_rate: provider?.win_rate ?? null,
    provider_verified: provider?.is_verified ?? false,
  }));
}

export type RecentSignalRow = Awaited<ReturnType<typeof readLatest>>[number];

export interface RecentSignals {
  /** The signals published last, in any state. */
  newest: RecentSignalRow[];
  /** The signals whose trades have ended last. Among the newest ones, only trades that ended quickly would be found. */
  closed: RecentSignalRow[];
}

async function readRecentSignals(): Promise<RecentSignals> {
  const ended = signals().eq("status", "closed").not("activated_at", "is", null).eq("is_unproven", false);
  const [newest, closed] = await Promise.all([readLatest(signals(), "created_at"), readLatest(ended, "closed_at")]);
  return { newest, closed };
}

export const recentSignals = queryOptions({
  queryKey: ["dashboard-recent-signals"],
  meta: { shows: ["signals", "providers"] },
  queryFn: readRecentSignals,
  staleTime: 15_000,
  refetchInterval: 60_000,
});

/** The latest signals of everybody, read again as soon as one is published or changes. */
export function useRecentSignalsFeed(enabled = true) {
  const queries = useQueryClient();
  const hasJoined = useRef(false);
  // Gathered, since one move of the market changes many signals at once.
  const [changes] = useState(() => gatherCalls(500));
  const refresh = () => changes.call(() => void queries.invalidateQueries({ queryKey: recentSignals.queryKey }));
  useLiveRows(
    enabled ? "dashboard-signals-feed" : null,
    [
      { table: "signals", event: "INSERT" },
      { table: "signals", event: "UPDATE" },
    ],
    {
      onChange: refresh,
      // The channel is first joined right after the first read, so that is not repeated. A change between them shows
      // with the next regular read.
      onSubscribed: () => {
        if (hasJoined.current) refresh();
        hasJoined.current = true;
      },
    },
  );
  return useQuery({ ...recentSignals, enabled });
}
