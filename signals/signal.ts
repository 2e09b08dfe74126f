import type { Tables } from "~/core/backend/database.gen";

/**
 * One trade idea of one provider, as the backend hands it to this reader. The levels, the stop price and the analysis
 * of a premium signal are null for everybody but its provider, the provider's active subscribers and staff.
 */
export type Signal = Tables<"signals">;

export type SignalStatus = Signal["status"];
export type SignalResult = NonNullable<Signal["result"]>;
export type SignalManualStatus = NonNullable<Signal["manual_status"]>;
export type TradeDirection = Signal["direction"];
export type OrderType = Signal["order_type"];
export type AssetClass = NonNullable<Signal["asset_type"]>;
export type Timeframe = NonNullable<Signal["timeframe"]>;
export type RiskLevel = Signal["risk_level"];

/**
 * Whether the levels are withheld from this reader, since only subscribers may see them. Every signal has an entry, so
 * a missing one tells it.
 */
export const isWithheld = (signal: Pick<Signal, "entry_price">): boolean => signal.entry_price === null;

/** Why a signal closed: an action of its provider, or a text of the status engine that contains "tp" or "sl". */
export type SignalCloseReason = "manual_break_even" | "manual_expired" | (string & {});

export const assetClasses = ["forex", "crypto", "stocks", "commodities", "indices"] as const satisfies AssetClass[];

export const assetClassNames: Record<AssetClass, string> = {
  forex: "Forex",
  crypto: "Crypto",
  stocks: "Stocks",
  commodities: "Commodities",
  indices: "Indices",
};
