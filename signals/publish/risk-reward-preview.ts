import type { OrderType } from "../signal";
import { rewardToRisk } from "../signal-levels";

interface Levels {
  order_type: OrderType;
  entry_price?: number | null;
  stop_loss?: number | null;
  take_profit_1?: number | null;
  /** The market's price, if it is known. A market order is filled there. */
  market_price?: number | null;
}

export interface RiskRewardPreview {
  entry: number;
  risk: number;
  reward: number;
  ratio: number;
  isGood: boolean;
  isGreat: boolean;
}

/** What a signal can win for what it risks; null until the needed levels are typed. Their order isn't checked here. */
export function riskRewardPreview(levels: Levels): RiskRewardPreview | null {
  const { order_type, entry_price, stop_loss: stop, take_profit_1: target, market_price } = levels;
  if (!stop || !target) return null;
  const entry = order_type === "market" ? (market_price ?? (stop + target) / 2) : entry_price;
  const ratio = rewardToRisk(entry ?? null, stop, target);
  if (!entry || ratio === null) return null;
  const [risk, reward] = [Math.abs(entry - stop), Math.abs(target - entry)];
  return { entry, risk, reward, ratio, isGood: ratio >= 1.5, isGreat: ratio >= 2 };
}
