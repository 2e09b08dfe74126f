import { unknown } from "./unknown";

/**
 * Shares are kept with two digits, so that all are cut to two before they are rounded further: 71.05 from a row and the
 * 71.0526 that a page has worked out are both 71.1. Without the tolerance 71.05, which is kept as a hair less, would be 71.0.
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
