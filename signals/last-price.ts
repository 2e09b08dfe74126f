import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { priceSymbol } from "./price-symbol";
import { instrumentCatalog } from "./publish/instrument-catalog";

const offered = new Set(Object.values(instrumentCatalog).flat().map(priceSymbol));

/** Whether this is an instrument that we offer. Others are known by their prices alone. */
export const isOffered = (asset: string): boolean => offered.has(priceSymbol(asset));

/** Where the market stands; null without a price. */
export async function lastPrice(asset: string): Promise<number | null> {
  const [price] = await rowsOf(getBackendClient().rpc("signal_current_prices", { p_symbols: [asset] }));
  return price ? Number(price.current_price) : null;
}
