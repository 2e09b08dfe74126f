const metals: Record<string, string> = { GOLD: "XAU", SILVER: "XAG", PLATINUM: "XPT", PALLADIUM: "XPD" };
const codes = Object.values(metals);

/**
 * The name under which an instrument's prices are kept, as the backend's `price_symbol` has it: EUR/USD, eur-usd and
 * EURUSD are one, and so are gold, XAU and XAU/USD.
 */
export function priceSymbol(asset: string): string {
  const symbol = asset.replace(/[/\-\s]/g, "").toUpperCase();
  const name = symbol.replace(/USD$/, "");
  const metal = metals[name] ?? codes.find((code) => code === name);
  return metal ? `${metal}USD` : symbol;
}
