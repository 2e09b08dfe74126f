import { amountIn, numberIn } from "~/ui/form/typed-number";
import { sizeText } from "~/ui/format/sizes";

const kinds = {
  forex: { unit: "lots", unitsInOne: 100_000, decimals: 2 },
  crypto: { unit: "units", unitsInOne: 1, decimals: 4 },
  stocks: { unit: "shares", unitsInOne: 1, decimals: 4 },
};

export type SizedAsset = keyof typeof kinds;

export interface PositionSizeInput {
  assetType: SizedAsset;
  balance: string;
  riskPercent: string;
  entry: string;
  stop: string;
}

export interface PositionSizeResult {
  /** "0.29 lots"; null when that is too small to trade. */
  positionSize: string | null;
  riskAmount: string;
  stopLossPercent: string;
  leverage: string;
}

/** How large a position may be, so that its stop costs no more than the given share; null while something is missing. */
export function positionSize(input: PositionSizeInput): PositionSizeResult | null {
  const balance = amountIn(input.balance);
  const [percent, entry, stop] = [numberIn(input.riskPercent), numberIn(input.entry), numberIn(input.stop)];
  const distance = Number(Math.abs(entry - stop).toPrecision(12));
  if (Math.min(balance, percent, entry, stop) <= 0 || distance === 0) return null;
  const { unit, unitsInOne, decimals } = kinds[input.assetType];
  const riskAmount = (balance * percent) / 100;
  const size = sizeText(riskAmount / (unitsInOne * distance), decimals);
  return {
    positionSize: size && `${size} ${unit}`,
    riskAmount: riskAmount.toFixed(2),
    stopLossPercent: ((distance / entry) * 100).toFixed(2),
    leverage: (entry / distance).toFixed(1),
  };
}
