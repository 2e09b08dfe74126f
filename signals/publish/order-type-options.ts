/*
 * Lists the order types with their wording for the publishing form, and tells which of them need a
 * stop price besides the limit.
 */
import type { OrderType } from "../signal";

/**
 * `value` goes into the form; `label` and `hint` are only shown.
 */
interface OrderTypeOption {
  value: OrderType;
  label: string;
  hint: string;
}

/** In the words of somebody who places an order; whoever reads a signal sees the shorter `orderTypeLabel`. */
export const orderTypeOptions: readonly OrderTypeOption[] = [
  { value: "market", label: "Market (Instant)", hint: "Fills at current price" },
  { value: "buy_limit", label: "Buy Limit", hint: "Wait for price below current" },
  { value: "sell_limit", label: "Sell Limit", hint: "Wait for price above current" },
  { value: "buy_stop", label: "Buy Stop", hint: "Trigger above current" },
  { value: "sell_stop", label: "Sell Stop", hint: "Trigger below current" },
  { value: "buy_stop_limit", label: "Buy Stop Limit", hint: "Stop trigger + limit price" },
  { value: "sell_stop_limit", label: "Sell Stop Limit", hint: "Stop trigger + limit price" },
];

/**
 * The leading part of the suffix matters: "buy_stop_limit" passes, while "buy_limit" and
 * "buy_stop" do not.
 */
export const isStopLimit = (orderType: OrderType): boolean => orderType.endsWith("_stop_limit");
