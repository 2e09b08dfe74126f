const labels: Record<string, string> = {
  buy_limit: "Buy Limit",
  sell_limit: "Sell Limit",
  buy_stop: "Buy Stop",
  sell_stop: "Sell Stop",
  buy_stop_limit: "Buy Stop-Limit",
  sell_stop_limit: "Sell Stop-Limit",
};

export const orderTypeLabel = (orderType: string): string => labels[orderType] ?? orderType;
