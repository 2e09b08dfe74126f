import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { containing, oneOrNone } from "~/core/backend/rows";
import { newestFirst, type PagedList } from "~/core/query/use-pages";
import type { AssetClass, Signal, SignalStatus } from "../signal";

export interface OwnSignalFilters {
  /** Part of an asset. */
  search: string;
  /** "expired" finds no signals: those that their provider expired are stored as cancelled. */
  status: "all" | SignalStatus | "expired";
  assetClass: "all" | AssetClass;
}

export const noFilters: OwnSignalFilters = { search: "", status: "all", assetClass: "all" };

const refetchInterval = 10_000;

/** The provider's signals that the filters choose. */
export const ownSignals = (providerId: string, filters = noFilters): PagedList<Signal> => ({
  queryKey: ["my-signals", providerId, filters],
  shows: ["signals"],
  read: newestFirst(() => {
    const { search, status, assetClass } = filters;
    let signals = getBackendClient().from("signals").select("*", { count: "exact" }).eq("provider_id", providerId);
    if (search) signals = signals.ilike("asset", containing(search));
    if (status !== "all") signals = signals.eq("status", status as SignalStatus);
    return assetClass === "all" ? signals : signals.eq("asset_type", assetClass);
  }),
  refetchInterval,
});

/** Counts the signals of the signed-in provider by status, whatever the filters. */
export const ownSignalCounts = (providerId: string) =>
  queryOptions({
    queryKey: ["my-signal-counts", providerId],
    meta: { shows: ["signals"], fillsIn: true },
    queryFn: () => oneOrNone(getBackendClient().rpc("count_my_signals").maybeSingle()),
    refetchInterval,
    refetchOnMount: "always",
  });
