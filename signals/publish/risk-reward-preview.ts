import type { OrderType } from "../signal";

interface Levels {
  order_type: OrderType;
  entry_price?: number | null;
  stop_loss?: number | null;
  take_profit_1?: number | null;
}

export interface RiskRewardPreview {
  entry: number;
  risk: number;
  reward: number;
  ratio: number;
  isGood: boolean;
  isGreat: boolean;
}

/** What an idea wins for what it risks, as far as its levels are given; their order doesn't matter yet. */
export function riskRewardPreview(levels: Levels): RiskRewardPreview | null {
  const { order_type, entry_price, stop_loss: stop, take_profit_1: target } = levels;
  if (!stop || !target) return null;
  const entry = order_type === "market" ? (stop + target) / 2 : entry_price;
  const risk = entry ? Math.abs(entry - stop) : 0;
  if (!entry || !risk) return null;
  const reward = Math.abs(target - entry);
  const ratio = reward / risk;
  // 0.0075 to 0.005 comes out a hair below 1.5 in double precision.
  const isAtLeast = (bound: number) => ratio >= bound - 1e-9;
  return { entry, risk, reward, ratio, isGood: isAtLeast(1.5), isGreat: isAtLeast(2) };
}
