import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, rowsOf } from "~/core/backend/rows";
import type { SignalStatus } from "~/signals/signal";
import { ownTrades } from "../own-trade";

// Signals are tracked and closed while this page isn't open, so each visit reads them again.
const refetchOnMount = "always";

// These reads name the user whose copies they want: providers can also read the copies that others made of their
// signals.

const readTracked = (userId: string, statuses: SignalStatus[]) =>
  allRows((from, to) =>
    getBackendClient()
      .from("signals")
      .select(
        "id, asset, direction, entry_price, fill_price, stop_loss, take_profit_1, status, created_at, provider_id, providers!inner (name, avatar_url), copied_signals!inner (entry_price)",
      )
      .eq("copied_signals.user_id", userId)
      .in("status", statuses)
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );

export type TrackedSignal = Awaited<ReturnType<typeof readTracked>>[number];

/** Tracked signals whose trade is running. */
export const activePositions = (userId: string) =>
  queryOptions({
    queryKey: ["active-positions", userId],
    meta: { shows: ["copied_signals", "signals", "providers"] },
    queryFn: async () => ownTrades(await readTracked(userId, ["active"])),
    refetchOnMount,
  });

/** Tracked signals that can still be acted on: their trade runs, or waits for its entry. */
export const trackedSignals = (userId: string) =>
  queryOptions({
    queryKey: ["tracked-signals", userId],
    meta: { shows: ["copied_signals", "signals", "providers"] },
    queryFn: async () => ownTrades(await readTracked(userId, ["pending", "active"])),
    refetchOnMount,
  });

const readClosedCopies = (userId: string) =>
  rowsOf(
    getBackendClient()
      .from("signals")
      .select(
        "id, asset, direction, entry_price, fill_price, exit_price, pnl_percentage, result, status, closed_at, provider_id, providers!inner (name), copied_signals!inner (entry_price)",
      )
      .eq("copied_signals.user_id", userId)
      .eq("status", "closed")
      .not("activated_at", "is", null)
      .order("closed_at", { ascending: false, nullsFirst: false })
      .limit(20),
  );

/** Tracked signals whose trade has ended lately. */
export const closedCopies = (userId: string) =>
  queryOptions({
    queryKey: ["closed-trades", userId],
    meta: { shows: ["copied_signals", "signals", "providers"] },
    queryFn: async () => ownTrades(await readClosedCopies(userId)),
    refetchOnMount,
  });

export type ClosedCopy = Awaited<ReturnType<typeof readClosedCopies>>[number];

const readSavedSignals = (userId: string) =>
  allRows((from, to) =>
    getBackendClient()
      .from("bookmarks")
      .select(
        "id, created_at, signal_id, signals!inner (id, asset, direction, entry_price, fill_price, stop_loss, take_profit_1, status, created_at, provider_id, providers!inner (name, avatar_url))",
      )
      .eq("user_id", userId)
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );

export const savedSignals = (userId: string) =>
  queryOptions({
    queryKey: ["saved-signals", userId],
    meta: { shows: ["bookmarks", "signals", "providers"] },
    queryFn: () => readSavedSignals(userId),
    refetchOnMount,
  });
