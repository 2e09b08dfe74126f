/** An amount in the currency of a trading account: "$1,204.50", "EUR 980.00". */
export const accountMoney = (amount: number, currency: string, mostDecimals = 3): string => {
  const digits = amount.toLocaleString("en-US", { minimumFractionDigits: 2, maximumFractionDigits: mostDecimals });
  return `${currency === "USD" ? "$" : `${currency} `}${digits}`;
};
