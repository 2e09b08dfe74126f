import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { priceSymbol } from "./price-symbol";
import { instrumentCatalog } from "./publish/instrument-catalog";

const offered = new Set(Object.values(instrumentCatalog).flat().map(priceSymbol));

/** Whether this is an instrument: one that we offer, or another that has had a price. */
export async function hasMarket(asset: string): Promise<boolean> {
  if (offered.has(priceSymbol(asset))) return true;
  return (await rowsOf(getBackendClient().rpc("signal_current_prices", { p_symbols: [asset] }))).length > 0;
}
