import type { AssetClass } from "~/signals/signal";

/** In the dashboard's order. */
export const assetTypes: AssetClass[] = ["crypto", "forex", "stocks", "commodities", "indices"];
