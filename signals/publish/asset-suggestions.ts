import type { AssetClass } from "../signal";
import { instrumentCatalog } from "./instrument-catalog";

/** Never offered, though anybody may type them. */
export const excludedSuggestionSymbols = ["XAU/USD", "XAUUSD", "GOLD", "XAG/USD", "XAGUSD", "SILVER"];

const most = 20;

export const offeredInstruments = (assetClass: AssetClass): string[] =>
  instrumentCatalog[assetClass].filter((symbol) => !excludedSuggestionSymbols.includes(symbol));

/** The first instruments of the class that contain the typed text. */
export function assetSuggestions(assetClass: AssetClass, typed: string): string[] {
  const wanted = typed.trim() && typed.toUpperCase();
  return offeredInstruments(assetClass)
    .filter((symbol) => symbol.includes(wanted))
    .slice(0, most);
}
