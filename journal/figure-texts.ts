/** A gain or loss as it is shown: +1,240.50. What rounds to nothing has no minus. */
export const amountText = (amount: number, decimals = 2): string =>
  (Number(amount.toFixed(decimals)) || 0).toLocaleString("en-US", {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  });

export const signedAmount = (amount: number, decimals = 2): string =>
  `${amount >= 0 ? "+" : ""}${amountText(amount, decimals)}`;

export const signedR = (multiple: number): string => `${signedAmount(multiple)}R`;

export const wholePercent = (rate: number): string => `${rate.toFixed(0)}%`;
