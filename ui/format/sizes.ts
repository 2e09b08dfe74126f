import { plainAmount } from "./money";

/** A size is never rounded up: whoever trades more than it risks more than they meant to. */
export function roundedDown(size: number, decimals: number): number {
  const scale = 10 ** decimals;
  // The computer holds 0.29 × 100 as slightly less than 29.
  return Math.floor(Number((size * scale).toPrecision(12))) / scale;
}

/** How much to trade: "0.29", "12,345.6789"; null when that is less than can be traded. */
export function sizeText(size: number, mostDecimals: number, decimals = mostDecimals): string | null {
  const tradable = roundedDown(size, mostDecimals);
  return tradable > 0 ? plainAmount(tradable, decimals, mostDecimals) : null;
}

export const tooSmall = "Too small to trade";
