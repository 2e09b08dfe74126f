const rounded = (percent: number, decimals: number): string =>
  // What rounds to nothing has no minus.
  (Number(percent.toFixed(decimals)) || 0).toFixed(decimals);

/** A share or a rate: "54%", "54.3%". */
export const plainPercent = (percent: number, decimals = 0): string => `${rounded(percent, decimals)}%`;

/** A gain or a loss: "+1.25%". */
export const signedPercent = (percent: number, decimals = 2): string =>
  `${Number(percent.toFixed(decimals)) < 0 ? "" : "+"}${plainPercent(percent, decimals)}`;
