/*
 * Defines the queries for a provider's record and for the newest signals, each with a key that
 * holds whatever its read depends on.
 */
import { keepPreviousData, queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { readProvider } from "../provider-record";

export const providerProfile = (id: string | undefined) =>
  queryOptions({
    queryKey: ["provider-profile", id],
    meta: { shows: ["providers"] },
    queryFn: id ? () => readProvider(id) : skipToken,
  });

/**
 * A function, so that the client is asked for at each read and not when the module is imported.
 */
const signals = () => getBackendClient().from("signals");

const readNewest = (providerId: string, limit: number) =>
  rowsOf(
    signals()
      .select(
        "id, asset, asset_type, direction, entry_price, fill_price, stop_loss, take_profit_1, status, result, pnl_percentage, is_premium, risk_level, analysis, created_at, closed_at",
      )
      .eq("provider_id", providerId)
      .order("created_at", { ascending: false })
      .limit(limit),
  );

/**
 * Derived from the read, so the columns selected above decide which fields the card may use.
 */
export type ProfileSignal = Awaited<ReturnType<typeof readNewest>>[number];

/**
 * Each limit has its own cache entry. Going from 10 to 20 therefore starts a new query, and the
 * previous 10 rows stand in until it answers.
 */
export const newestSignals = (providerId: string, limit: number) =>
  queryOptions({
    queryKey: ["provider-signals", providerId, limit],
    meta: { shows: ["signals"] },
    queryFn: () => readNewest(providerId, limit),
    placeholderData: keepPreviousData,
  });
