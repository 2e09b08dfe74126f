/*
 * Reads the newest commands sent to the terminal, again every 10 seconds, and sorts command types
 * into three sides. The side is found by looking for lower-case "buy" first and then "sell", so
 * "buy_limit" gives BUY and "close" gives CLOSE.
 */
import { useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

export type EaTradeCommand = Pick<
  Tables<"ea_trade_commands">,
  | "id"
  | "command_type"
  | "symbol"
  | "volume"
  | "entry_price"
  | "status"
  | "created_at"
  | "fill_price"
  | "fill_slippage"
  | "error_message"
>;

/**
 * Names the same ten columns as EaTradeCommand. A further field has to be added to both, or the
 * type and the rows that are read drift apart.
 */
const columns =
  "id, command_type, symbol, volume, entry_price, status, created_at, fill_price, fill_slippage, error_message";

/** The newest orders for the user's terminal. */
export const useEaTradeCommands = (userId: string, limit = 50) =>
  useQuery({
    queryKey: ["ea-trade-commands", userId, limit],
    meta: { shows: ["ea_trade_commands"] },
    queryFn: (): Promise<EaTradeCommand[]> =>
      rowsOf(
        getBackendClient()
          .from("ea_trade_commands")
          .select(columns)
          .order("created_at", { ascending: false })
          .limit(limit),
      ),
    refetchInterval: 10_000,
    refetchOnMount: "always",
  });

/** Whatever neither buys nor sells closes a position. */
export const commandSide = (commandType: string): "BUY" | "SELL" | "CLOSE" =>
  commandType.includes("buy") ? "BUY" : commandType.includes("sell") ? "SELL" : "CLOSE";
