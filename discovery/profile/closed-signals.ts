/*
 * Reads a provider's closed signals from oldest to newest, range by range, and wraps that read in
 * query options. Ties in `closed_at` are settled by `id`, so that the ranges neither repeat nor
 * skip a row.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { isUuid } from "~/core/backend/is-uuid";
import { allRows } from "~/core/backend/rows";

/** Of every signal that ran and has closed, what the record is worked out from. */
export const readRecord = (providerId: string) =>
  allRows((from, to) =>
    getBackendClient()
      .from("signals")
      .select("asset_type, result, pnl_percentage, closed_at")
      .eq("provider_id", providerId)
      .eq("status", "closed")
      .not("activated_at", "is", null)
      .eq("is_unproven", false)
      .order("closed_at")
      .order("id")
      .range(from, to),
  );

/**
 * Without a well-formed uuid nothing is requested, and the query stays pending.
 */
export const closedSignals = (providerId: string | undefined) =>
  queryOptions({
    queryKey: ["provider-closed-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: isUuid(providerId) ? () => readRecord(providerId) : skipToken,
  });
