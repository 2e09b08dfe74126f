import { keepPreviousData, queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

interface CurrentPrice {
  asset: string;
  current_price: number;
  captured_at: string;
}

/** Prices by symbol, spelled exactly as in the signals. */
export type PriceMap = Record<string, CurrentPrice>;

const currentPrices = (symbols: string[], fillsIn: boolean) =>
  queryOptions({
    queryKey: ["current-prices", symbols],
    meta: { shows: ["live_prices"], fillsIn },
    queryFn: async (): Promise<PriceMap> => {
      const prices = await rowsOf(getBackendClient().rpc("signal_current_prices", { p_symbols: symbols }));
      return Object.fromEntries(
        prices.map((price) => [price.asset, { ...price, current_price: Number(price.current_price) }]),
      );
    },
    enabled: symbols.length > 0,
    staleTime: 30_000,
    refetchInterval: 60_000,
    // When a symbol is added, the known prices stay until the new answer comes.
    placeholderData: keepPreviousData,
  });

/** The latest market prices of these instruments, read again every minute. `fillsIn` as in the query's `meta`. */
export function useCurrentPrices(assets: string[], { fillsIn = false } = {}) {
  // Sorted, so that the same instruments in another order are the same read.
  const symbols = [...new Set(assets.filter(Boolean))].sort();
  return useQuery(currentPrices(symbols, fillsIn));
}
