import { rounded } from "~/tools/calculator/figures";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import { type Instrument, inDollars, instruments } from "~/tools/forex/instruments";

/** All that can be sized here: without two that hardly anybody trades with a fixed risk. */
export const sizedInstruments = instruments.filter(({ quote }) => quote !== "HKD" && quote !== "NOK");

interface PlannedTrade {
  instrument: Instrument;
  account: AccountCurrency;
  balance: number;
  riskPercent: number;
  entry: number;
  stop: number;
  /** 0 without one. */
  target: number;
}

export interface PositionSize {
  /** In lots. */
  positionSize: number;
  riskAmount: number;
  /** To the stop, in pips. */
  pipDistance: number;
  pipValuePerLot: number;
  rrRatio?: number;
}

type Distance = Pick<PlannedTrade, "instrument" | "account" | "entry" | "stop">;

/** What a trade risks: its stop's distance in pips, and what a pip of one lot is worth to the account. */
const stakeOf = ({ instrument: { pipSize, contractSize, quote }, account, entry, stop }: Distance) => ({
  distance: Math.abs(entry - stop) / pipSize,
  perLot: (pipSize * contractSize * inDollars(quote)) / inDollars(account),
});

/** What so many lots lose at the stop. */
export function riskOf(lots: number, trade: Distance): number {
  const { distance, perLot } = stakeOf(trade);
  return lots * distance * perLot;
}

/**
 * How many lots lose exactly the accepted share of the balance at the stop; nothing while the prices make no sense.
 * Figures are rounded only at the end: whoever trades the rounded distance risks another amount.
 */
export function positionSizeOf(trade: PlannedTrade): PositionSize | null {
  const { instrument, balance, riskPercent, entry, stop, target } = trade;
  if (!(balance > 0 && entry > 0 && stop > 0)) return null;
  const riskAmount = (riskPercent / 100) * balance;
  const { distance, perLot } = stakeOf(trade);
  if (!(distance > 0)) return null;
  const hasTarget = target > 0 && target !== entry;
  return {
    // A half that the computer keeps as a hair less isn't lifted here: the smaller of two sizes risks no more than asked.
    positionSize: Math.round((riskAmount / (distance * perLot)) * 100) / 100,
    riskAmount,
    pipDistance: rounded(distance, 1),
    pipValuePerLot: rounded(perLot, 2),
    ...(hasTarget && { rrRatio: rounded(Math.abs(target - entry) / instrument.pipSize / distance, 2) }),
  };
}

/** How far from the entry a usual stop lies, and with how many decimals such prices are written. */
function usualStop({ isJpy, base, rate }: Instrument): [distance: number, decimals: number] {
  if (isJpy) return [0.5, 2];
  if (base === "XAU") return [15, 2];
  if (base === "XAG") return [0.3, 3];
  return rate > 5 ? [0.05, 4] : [0.005, 5];
}

/** Prices to begin with once a pair is chosen. */
export function startingPrices(instrument: Instrument): { entry: string; stop: string } {
  const [distance, decimals] = usualStop(instrument);
  const { rate } = instrument;
  return { entry: rate.toFixed(decimals), stop: (rate - distance).toFixed(decimals) };
}
