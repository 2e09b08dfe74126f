/*
 * Turns the checked values of the form into a row to insert, working out the entry price and
 * status from the order type.
 */
import type { TablesInsert } from "~/core/backend/database.gen";
import { rightNow } from "~/ui/clock";
import { roundPrice } from "~/ui/format/prices";
import type { SignalFormValues } from "./signal-form-schema";

/** What a checked form becomes in the table `signals`. A market order is live at once, halfway between its levels. */
export function newSignalRow(form: SignalFormValues, providerId: string, now = rightNow()): TablesInsert<"signals"> {
  const isMarket = form.order_type === "market";
  // A market order with levels 1.095 and 1.11 enters at 1.1025. The others need a typed price,
  // since `Number` would turn null into 0.
  const entry = isMarket ? roundPrice((form.stop_loss + form.take_profit_1) / 2) : Number(form.entry_price);
  // `??` replaces only missing prices, whereas `||` also stores an empty analysis as null. An
  // empty list of groups becomes null too.
  return {
    provider_id: providerId,
    asset: form.asset.toUpperCase(),
    asset_type: form.asset_type,
    direction: form.direction,
    order_type: form.order_type,
    entry_price: entry,
    stop_loss: form.stop_loss,
    take_profit_1: form.take_profit_1,
    take_profit_2: form.take_profit_2 ?? null,
    take_profit_3: form.take_profit_3 ?? null,
    stop_price: form.stop_price ?? null,
    risk_level: form.risk_level,
    risk_percentage: form.risk_percentage,
    timeframe: form.timeframe ?? null,
    analysis: form.analysis || null,
    is_premium: form.is_premium,
    status: isMarket ? "active" : "pending",
    activated_at: isMarket ? now.toISOString() : null,
    activation_price: isMarket ? entry : null,
    signal_groups: form.signal_groups.length > 0 ? form.signal_groups : null,
  };
}
