/*
 * Measures a trade's result in multiples of its risk and writes such a multiple as text.
 */
import type { Tables } from "~/core/backend/database.gen";
import { plainAmount, signedAmount } from "~/ui/format/money";
import { unknown } from "~/ui/format/unknown";

type Levels = Pick<Tables<"trade_journal">, "direction" | "entry_price" | "exit_price" | "stop_loss">;

/** What a trade brought, counted in what it risked; null where that can't be told. */
export function computeRMultiple({ direction, entry_price, exit_price, stop_loss }: Levels): number | null {
  // A price of 0 counts as missing, and a stop at the entry would divide by zero.
  if (!stop_loss || !exit_price || entry_price === stop_loss) return null;
  // A short from 1.1 to 1.09 with its stop at 1.105 gains 0.01 on a risk of 0.005, which is 2R.
  // Whatever isn't "long" counts as short.
  const move = direction === "long" ? exit_price - entry_price : entry_price - exit_price;
  return move / Math.abs(entry_price - stop_loss);
}

/** "1.50R" */
export const plainR = (multiple: number | null): string => (multiple === null ? unknown : `${plainAmount(multiple)}R`);

/** "+1.50R" */
export const signedR = (multiple: number | null): string =>
  multiple === null ? unknown : `${signedAmount(multiple)}R`;
