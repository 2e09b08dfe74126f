import { analyses } from "./analyses";
import { instrumentOf, rounded } from "./instruments";
import { type Provider, providerId } from "./providers";
import type { Random } from "./random";

export type Direction = "buy" | "sell";

/** The levels of an idea. `risk` is the way to the stop as a share of the price, `reward` the first target in stops. */
export function levels(asset: string, direction: Direction, entry: number, risk: number, reward: number, targets = 3) {
  const { digits } = instrumentOf(asset);
  const way = direction === "buy" ? 1 : -1;
  const at = (distance: number) => rounded(entry * (1 + way * distance), digits);
  return {
    entry_price: at(0),
    stop_loss: at(-risk),
    take_profit_1: at(risk * reward),
    take_profit_2: targets > 1 ? at(risk * reward * 1.6) : null,
    take_profit_3: targets > 2 ? at(risk * reward * 2.3) : null,
  };
}

/** Everything of a signal but its state and times. */
export function idea(
  one: Provider,
  asset: string,
  direction: Direction,
  level: ReturnType<typeof levels>,
  random: Random,
) {
  const { assetClass, digits } = instrumentOf(asset);
  return {
    provider_id: providerId(one.key),
    asset,
    asset_type: assetClass,
    direction,
    ...level,
    risk_level: one.risk,
    risk_percentage: { low: 0.5, medium: 1, high: 2 }[one.risk],
    timeframe: random.pick(one.timeframes),
    analysis: random
      .pick(analyses[one.key]?.[direction] ?? [])
      .replaceAll("{entry}", level.entry_price.toFixed(digits))
      .replaceAll("{stop}", level.stop_loss.toFixed(digits))
      .replaceAll("{target}", level.take_profit_1.toFixed(digits)),
    data_source: "price_feed",
  };
}
