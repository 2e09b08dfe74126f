import { unknown } from "./unknown";

/**
 * Shares are stored with two decimals, so every value is first rounded to two: a stored 71.05 and the 71.0526 that a
 * page has worked out both become 71.1. The tolerance is needed because the computer holds 71.05 as slightly less,
 * which would become 71.0.
 */
const rounded = (percent: number, decimals: number): string =>
  // What rounds to nothing has no minus.
  (Number((Number(percent.toFixed(2)) * (1 + 1e-12)).toFixed(decimals)) || 0).toFixed(decimals);

/** A share or a rate: "54%", "54.3%". */
export const plainPercent = (percent: number | null, decimals = 0): string =>
  percent === null ? unknown : `${rounded(percent, decimals)}%`;

/** A gain or a loss: "+1.25%". */
export const signedPercent = (percent: number | null, decimals = 2): string =>
  plainPercent(percent, decimals).replace(/^\d/, "+$&");
