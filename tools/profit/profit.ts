/*
 * Computes what a position gains or loses and formats money and pips for display. profitOf goes
 * from price difference to quote currency to account currency, and the two text functions put the
 * sign in front of an absolute value.
 */
import { plainFigure } from "~/tools/calculator/figures";
import { type AccountCurrency, accountSymbols } from "~/tools/forex/account-currencies";
import type { Direction } from "~/tools/forex/direction-buttons";
import { type Instrument, inDollars } from "~/tools/forex/instruments";

interface Position {
  instrument: Instrument;
  direction: Direction;
  lots: number;
  entry: number;
  exit: number;
  account: AccountCurrency;
  /** 0 if the balance isn't known. */
  balance: number;
}

export interface Profit {
  priceDiff: number;
  pipMovement: number;
  /** The result in the pair's second currency. */
  pnlInQuote: number;
  pnlInAcct: number;
  /**
   * Left out, not set to 0, when the balance isn't above 0.
   */
  pnlPercent?: number;
  /**
   * Breaking even counts as profit.
   */
  isProfit: boolean;
}

/** The result of a position; null without a size and two prices. */
export function profitOf({ instrument, direction, lots, entry, exit, account, balance }: Position): Profit | null {
  // Written as a negated test so that NaN is turned away as well.
  if (!(lots > 0 && entry > 0 && exit > 0)) return null;
  const { pipSize, contractSize, quote } = instrument;
  const units = lots * contractSize;
  const priceDiff = direction === "buy" ? exit - entry : entry - exit;
  const pnlInQuote = priceDiff * units;
  // Goes through dollars: the quote's rate turns the amount into dollars, the account's rate
  // divides it into the target currency.
  const pnlInAcct = (pnlInQuote * inDollars(quote)) / inDollars(account);
  return {
    priceDiff,
    pipMovement: priceDiff / pipSize,
    pnlInQuote,
    pnlInAcct,
    ...(balance > 0 && { pnlPercent: (pnlInAcct / balance) * 100 }),
    isProfit: pnlInAcct >= 0,
  };
}

const signOf = (value: number) => (value >= 0 ? "+" : "-");

/** "+$500.00"; small amounts need more decimals. */
export function profitText(amount: number, account: AccountCurrency): string {
  // The sign is written separately, so 0.1 becomes "+$0.1000" and -500 becomes "-$500.00".
  const size = Math.abs(amount);
  return signOf(amount) + accountSymbols[account] + plainFigure(size, size >= 1 ? 2 : 4);
}

/** "+50", "-12.5" */
export const pipsText = (pips: number): string =>
  signOf(pips) + plainFigure(Math.abs(pips), Number.isInteger(pips) ? 0 : 1);
