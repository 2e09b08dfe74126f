import { keepPreviousData, queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { isUuid } from "~/core/backend/is-uuid";
import { allRows, rowsOf } from "~/core/backend/rows";
import { readProvider } from "../provider-record";

export const providerProfile = (id: string | undefined) =>
  queryOptions({
    queryKey: ["provider-profile", id],
    meta: { shows: ["providers"] },
    queryFn: id ? () => readProvider(id) : skipToken,
  });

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

export type ProfileSignal = Awaited<ReturnType<typeof readNewest>>[number];

export const newestSignals = (providerId: string, limit: number) =>
  queryOptions({
    queryKey: ["provider-signals", providerId, limit],
    meta: { shows: ["signals"] },
    queryFn: () => readNewest(providerId, limit),
    placeholderData: keepPreviousData,
  });

/** Of every signal that ran and has closed, what the record is worked out from. */
export const readRecord = (providerId: string) =>
  allRows((from, to) =>
    signals()
      .select("asset_type, result, pnl_percentage, closed_at")
      .eq("provider_id", providerId)
      .eq("status", "closed")
      .not("activated_at", "is", null)
      .eq("is_unproven", false)
      .order("closed_at")
      .order("id")
      .range(from, to),
  );

export const closedSignals = (providerId: string | undefined) =>
  queryOptions({
    queryKey: ["provider-closed-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: isUuid(providerId) ? () => readRecord(providerId) : skipToken,
  });
