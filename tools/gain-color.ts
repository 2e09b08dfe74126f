/** The class for the colour of a result: a gain, a loss, or neither. */
export const gainColor = (amount: number): string =>
  amount > 0 ? "text-buy" : amount < 0 ? "text-sell" : "text-muted-foreground";
