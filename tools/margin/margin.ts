import { withoutNoise } from "~/tools/calculator/figures";
import { baseInDollars, inDollars, type MarginPair } from "./margin-pairs";

interface Position {
  pair: MarginPair;
  lots: number;
  leverage: number;
  /** The currency of the account. */
  account: string;
  /** The balance of the account; 0 if it isn't given. */
  balance: number;
}

interface Margin {
  requiredMargin: number;
  /** The value of the whole position. */
  notionalValue: number;
  marginRatio: number;
  /** This and `marginLevel` are there only if the balance is known. */
  freeMargin?: number;
  marginLevel?: number;
}

/** The margin that a broker holds back for a position, in the account's currency; null without a position. */
export function marginOf({ pair, lots, leverage, account, balance }: Position): Margin | null {
  if (!(lots > 0)) return null;
  const notionalValue = (lots * pair.contractSize * baseInDollars(pair)) / inDollars(account);
  const requiredMargin = notionalValue / leverage;
  const margin = { requiredMargin, notionalValue, marginRatio: (requiredMargin / notionalValue) * 100 };
  if (!(balance > 0)) return margin;
  return {
    ...margin,
    // Rounded, so that a balance that is just enough doesn't count as a margin call.
    freeMargin: withoutNoise(balance - requiredMargin),
    marginLevel: withoutNoise((balance / requiredMargin) * 100),
  };
}
