import { z } from "zod";
import { assetClasses, type TradeDirection } from "../signal";
import { isStopLimit } from "./order-type-options";

/** An emptied field holds null; only the check turns that away. */
const requiredNumber = (name: string, rules: (number: z.ZodNumber) => z.ZodNumber) => {
  const number = z.number({ error: `${name} is required` });
  return number.nullish().pipe(rules(number));
};

const requiredPrice = (name: string) => requiredNumber(name, (price) => price.positive(`${name} must be positive`));

const optionalPrice = (name: string) =>
  z
    .number({ error: `${name} must be a number` })
    .positive(`${name} must be positive`)
    .nullish();

const fields = z.object({
  asset: z.string().trim().min(1, "Asset is required").max(20, "An asset has at most 20 characters"),
  asset_type: z.enum(assetClasses),
  direction: z.enum(["buy", "sell"]),
  order_type: z.enum(
    ["market", "buy_limit", "sell_limit", "buy_stop", "sell_stop", "buy_stop_limit", "sell_stop_limit"],
    { error: "Order type is required" },
  ),
  entry_price: optionalPrice("Entry price"),
  stop_loss: requiredPrice("Stop loss"),
  take_profit_1: requiredPrice("Take profit 1"),
  take_profit_2: optionalPrice("Take profit 2"),
  take_profit_3: optionalPrice("Take profit 3"),
  stop_price: optionalPrice("Stop price"),
  risk_level: z.enum(["low", "medium", "high"], { error: "Risk level is required" }),
  risk_percentage: requiredNumber("Risk %", (risk) => risk.min(0.1, "Min 0.1%").max(100, "Max 100%")),
  timeframe: z.enum(["1m", "5m", "15m", "1h", "4h", "1d", "1w"]).nullish(),
  analysis: z.string().max(1000, "An analysis has at most 1000 characters").nullish(),
  is_premium: z.boolean().default(false),
  signal_groups: z.array(z.string()).default([]),
});

type Fields = z.output<typeof fields>;

/** A market order enters wherever the price is, so only its stop and targets are given. */
function areLevelsInOrder(signal: Fields): boolean {
  const { order_type, direction, entry_price: entry, stop_loss, take_profit_1, take_profit_2, take_profit_3 } = signal;
  if (order_type === "market") return true;
  if (!entry) return false;
  const side = direction === "buy" ? 1 : -1;
  const targets = [take_profit_1, take_profit_2, take_profit_3].filter((target) => typeof target === "number");
  return side * stop_loss < side * entry && targets.every((target) => side * target > side * entry);
}

export const signalFormSchema = fields
  .refine(areLevelsInOrder, {
    path: ["entry_price"],
    message: "For non-market orders: entry price is required. For BUY: SL < Entry < TP. For SELL: TP < Entry < SL.",
  })
  .refine(({ order_type, stop_price }) => !isStopLimit(order_type) || Boolean(stop_price), {
    path: ["stop_price"],
    message: "Stop Price is required for stop-limit orders.",
  });

/** What the form holds while it is filled in. */
export type SignalFormInput = z.input<typeof signalFormSchema>;
/** What passed the schema. */
export type SignalFormValues = z.output<typeof signalFormSchema>;

/** An untouched form. Empty levels are null: for `undefined` the form would show a field's first value again. */
export const blankSignal = (direction: TradeDirection = "buy"): SignalFormInput => ({
  asset: "",
  asset_type: "forex",
  direction,
  order_type: "market",
  entry_price: null,
  stop_loss: null,
  take_profit_1: null,
  take_profit_2: null,
  take_profit_3: null,
  stop_price: null,
  risk_level: "medium",
  risk_percentage: 1,
  timeframe: "1h",
  analysis: "",
  is_premium: false,
  signal_groups: [],
});

/** The first thing that is wrong, in the order of the fields; what relates several fields comes last. */
export const firstMessage = (values: unknown): string =>
  signalFormSchema.safeParse(values).error?.issues[0]?.message ||
  "Please fill in all required fields before publishing.";
