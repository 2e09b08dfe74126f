/*
 * Turns a finished profit result into readable text, one string per step from the direction to the
 * money. The price difference, pips and amounts come ready from the Profit, so the position passed
 * along must be the one that the profit was computed from.
 */
import { plainFigure } from "~/tools/calculator/figures";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import type { Direction } from "~/tools/forex/direction-buttons";
import type { Instrument } from "~/tools/forex/instruments";
import { pipSizeLine, unitsLine } from "~/tools/forex/position-lines";
import { shortPrice } from "~/ui/format/prices";
import { type Profit, profitText } from "./profit";

interface Position {
  instrument: Instrument;
  direction: Direction;
  lots: number;
  entry: number;
  exit: number;
}

/**
 * Adds only the plus, which zero gets too; the sign of a negative value is left to plainFigure.
 */
const withSign = (value: number, decimals: number) => (value >= 0 ? "+" : "") + plainFigure(value, decimals);

/** The lines that explain step by step how the profit is computed. */
export function profitLines(position: Position, profit: Profit, account: AccountCurrency): string[] {
  const { instrument, direction, lots } = position;
  const { quote, isJpy } = instrument;
  const entry = `entry (${shortPrice(position.entry)})`;
  const exit = `exit (${shortPrice(position.exit)})`;
  // Swaps the terms for a sell just as profitOf does, so the printed subtraction has the same sign
  // as profit.priceDiff.
  const difference = direction === "buy" ? `${exit} - ${entry}` : `${entry} - ${exit}`;
  // The conversion step drops out when the pair is already quoted in the account's currency.
  return [
    `direction = ${direction.toUpperCase()}`,
    `price_diff = ${difference} = ${plainFigure(profit.priceDiff, isJpy ? 3 : 5)}`,
    pipSizeLine(instrument),
    `pip_movement = price_diff / pip_size = ${withSign(profit.pipMovement, 1)} pips`,
    unitsLine(lots, instrument),
    `pnl_in_${quote.toLowerCase()} = price_diff × units = ${withSign(profit.pnlInQuote, 2)} ${quote}`,
    ...(quote === account ? [] : [`convert ${quote} → ${account} = ${profitText(profit.pnlInAcct, account)}`]),
  ];
}
