import { rounded } from "~/tools/calculator/figures";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import { type Instrument, inDollars, instruments } from "~/tools/forex/instruments";

/** The pairs to choose from. Two are left out that hardly anybody trades with a fixed risk. */
export const sizedInstruments = instruments.filter(({ quote }) => quote !== "HKD" && quote !== "NOK");

interface PlannedTrade {
  instrument: Instrument;
  account: AccountCurrency;
  balance: number;
  riskPercent: number;
  entry: number;
  stop: number;
  /** 0 without a target. */
  target: number;
}

export interface PositionSize {
  /** In lots. */
  positionSize: number;
  riskAmount: number;
  /** The distance to the stop, in pips. */
  pipDistance: number;
  pipValuePerLot: number;
  rrRatio?: number;
}

type Distance = Pick<PlannedTrade, "instrument" | "account" | "entry" | "stop">;

/** The distance of a trade's stop in pips, and what a pip of one lot is worth in the account's currency. */
const stakeOf = ({ instrument: { pipSize, contractSize, quote }, account, entry, stop }: Distance) => ({
  distance: Math.abs(entry - stop) / pipSize,
  perLot: (pipSize * contractSize * inDollars(quote)) / inDollars(account),
});

/** The loss of so many lots at the stop. */
export function riskOf(lots: number, trade: Distance): number {
  const { distance, perLot } = stakeOf(trade);
  return lots * distance * perLot;
}

/**
 * The number of lots that lose exactly the accepted share of the balance at the stop; null while the prices make no
 * sense. It is computed with the exact distance, since a rounded one would mean another risk.
 */
export function positionSizeOf(trade: PlannedTrade): PositionSize | null {
  const { instrument, balance, riskPercent, entry, stop, target } = trade;
  if (!(balance > 0 && entry > 0 && stop > 0)) return null;
  const riskAmount = (riskPercent / 100) * balance;
  const { distance, perLot } = stakeOf(trade);
  if (!(distance > 0)) return null;
  const hasTarget = target > 0 && target !== entry;
  return {
    // Not corrected for floating-point errors: where a half is held as a little less, the smaller size risks no more
    // than was asked for.
    positionSize: Math.round((riskAmount / (distance * perLot)) * 100) / 100,
    riskAmount,
    pipDistance: rounded(distance, 1),
    pipValuePerLot: rounded(perLot, 2),
    ...(hasTarget && { rrRatio: rounded(Math.abs(target - entry) / instrument.pipSize / distance, 2) }),
  };
}

/** The distance of a usual stop from the entry, and the number of decimals for such prices. */
function usualStop({ isJpy, base, rate }: Instrument): [distance: number, decimals: number] {
  if (isJpy) return [0.5, 2];
  if (base === "XAU") return [15, 2];
  if (base === "XAG") return [0.3, 3];
  return rate > 5 ? [0.05, 4] : [0.005, 5];
}

/** The prices that are filled in when a pair is chosen. */
export function startingPrices(instrument: Instrument): { entry: string; stop: string } {
  const [distance, decimals] = usualStop(instrument);
  const { rate } = instrument;
  return { entry: rate.toFixed(decimals), stop: (rate - distance).toFixed(decimals) };
}
