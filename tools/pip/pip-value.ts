import { plainFigure } from "~/tools/calculator/figures";
import { type AccountCurrency, accountSymbols } from "~/tools/forex/account-currencies";
import { type Instrument, inDollars } from "~/tools/forex/instruments";

interface PipValue {
  /** The value of one pip for the whole position, in the account's currency. */
  pipValue: number;
  /** The value of one pip for 1.00 lot. */
  perLot: number;
  pipSize: number;
  units: number;
}

/** The value of a pip; null without a position. */
export function pipValueOf(instrument: Instrument, lots: number, account: AccountCurrency): PipValue | null {
  if (!(lots > 0)) return null;
  const { pipSize, contractSize, quote } = instrument;
  const units = lots * contractSize;
  const pipValue = (pipSize * units * inDollars(quote)) / inDollars(account);
  return { pipValue, perLot: pipValue / lots, pipSize, units };
}

function decimalsOf(value: number, account: AccountCurrency): number {
  if (account === "JPY") return value >= 1 ? 0 : 2;
  if (value >= 100) return 2;
  return value >= 1 ? 4 : 6;
}

/** Writes "$10.0000". People multiply this value, so its decimals matter. */
export const pipValueText = (value: number, account: AccountCurrency): string =>
  accountSymbols[account] + plainFigure(value, decimalsOf(value, account));
