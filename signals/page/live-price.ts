import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { priceSymbol } from "../price-symbol";

const readNewest = (symbol: string) =>
  oneOrNone(
    getBackendClient()
      .from("live_prices")
      .select("close, high, low, candle_time, received_at")
      .eq("symbol", symbol)
      .order("candle_time", { ascending: false })
      .limit(1)
      .maybeSingle(),
  );

export const anyLivePrice = ["live-price"];

/** The newest price of an instrument, read again every ten seconds; null when there is none or it can't be read. */
export const livePrice = (asset: string) =>
  queryOptions({
    queryKey: [...anyLivePrice, asset],
    meta: { shows: ["live_prices"], fillsIn: true },
    queryFn: () => readNewest(priceSymbol(asset)).catch(() => null),
    refetchInterval: 10_000,
    staleTime: 5_000,
    // Otherwise a price from an earlier visit would be shown for up to ten seconds.
    refetchOnMount: true,
  });
