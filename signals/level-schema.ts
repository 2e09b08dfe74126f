import { z } from "zod";

const price = (name: string, missing: string) => z.number(`${name} ${missing}`).positive(`${name} must be positive`);

export const requiredPrice = (name: string) => price(name, "is required");
export const optionalPrice = (name: string) => price(name, "must be a number").nullish();

/** The levels of a signal as its provider types them, and the direction and order type that say how they must lie. */
export const levelFields = {
  direction: z.enum(["buy", "sell"]),
  order_type: z.enum(
    ["market", "buy_limit", "sell_limit", "buy_stop", "sell_stop", "buy_stop_limit", "sell_stop_limit"],
    "Order type is required",
  ),
  entry_price: optionalPrice("Entry price"),
  stop_loss: requiredPrice("Stop loss"),
  take_profit_1: requiredPrice("Take profit 1"),
  take_profit_2: optionalPrice("Take profit 2"),
  take_profit_3: optionalPrice("Take profit 3"),
};

type Levels = Omit<z.output<z.ZodObject<typeof levelFields>>, "stop_loss"> & { stop_loss?: number | null };

/**
 * Whether the entry lies between the stop loss and every target, as far as they are given. A market order enters at
 * whatever the price is, so its levels aren't compared with an entry.
 */
export function areLevelsInOrder(levels: Levels): boolean {
  const { order_type, direction, entry_price: entry, stop_loss: stop } = levels;
  if (order_type === "market") return true;
  if (!entry) return false;
  const side = direction === "buy" ? 1 : -1;
  const targets = [levels.take_profit_1, levels.take_profit_2, levels.take_profit_3];
  return (
    (typeof stop !== "number" || side * stop < side * entry) &&
    targets.every((target) => typeof target !== "number" || side * target > side * entry)
  );
}

/** The message for levels that don't: `.refine(areLevelsInOrder, disorder)`. */
export const disorder = {
  path: ["entry_price"],
  message: "For non-market orders: entry price is required. For BUY: SL < Entry < TP. For SELL: TP < Entry < SL.",
};
