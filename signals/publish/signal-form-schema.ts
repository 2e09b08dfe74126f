import { z } from "zod";
import type { FormInput } from "~/ui/form/form-of";
import { unclearNumber } from "~/ui/form/typed-number";
import { areLevelsInOrder, disorder, levelFields, optionalPrice } from "../level-schema";
import { assetClasses, type TradeDirection } from "../signal";
import { isStopLimit } from "./order-type-options";

const fields = z.object({
  asset: z.string().trim().min(1, "Asset is required").max(20, "An asset has at most 20 characters"),
  asset_type: z.enum(assetClasses),
  ...levelFields,
  stop_price: optionalPrice("Stop price"),
  risk_level: z.enum(["low", "medium", "high"], "Risk level is required"),
  risk_percentage: z.number("Risk % is required").min(0.1, "Min 0.1%").max(100, "Max 100%"),
  timeframe: z.enum(["1m", "5m", "15m", "1h", "4h", "1d", "1w"]).nullish(),
  analysis: z.string().max(1000, "An analysis has at most 1000 characters").nullish(),
  is_premium: z.boolean().default(false),
  signal_groups: z.array(z.string()).default([]),
});

export const signalFormSchema = fields
  .refine(areLevelsInOrder, disorder)
  .refine(({ order_type, stop_price }) => !isStopLimit(order_type) || Boolean(stop_price), {
    path: ["stop_price"],
    message: "Stop Price is required for stop-limit orders.",
  });

/** What the form holds while it is filled in. */
export type SignalFormInput = FormInput<typeof signalFormSchema>;
/** The values once they have passed the schema. */
export type SignalFormValues = z.output<typeof signalFormSchema>;

/**
 * The values of an untouched form. Empty levels are null, since the form takes `undefined` for "show the field's first
 * value again".
 */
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

/** The message for the first mistake, in the order of the fields. Rules about several fields come last. */
export const firstMessage = (values: object): string =>
  // A number that can't be read comes first: the schema would only call it missing.
  (Object.values(values).some(Number.isNaN) && unclearNumber) ||
  signalFormSchema.safeParse(values).error?.issues[0]?.message ||
  "Please fill in all required fields before publishing.";
