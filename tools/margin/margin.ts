import { withoutNoise } from "~/tools/calculator/figures";
import { baseInDollars, inDollars, type MarginPair } from "./margin-pairs";

interface Position {
  pair: MarginPair;
  lots: number;
  leverage: number;
  /** The currency of the account. */
  account: string;
  /** Of the account; 0 when it isn't given. */
  balance: number;
}

interface Margin {
  requiredMargin: number;
  /** What the whole position is worth. */
  notionalValue: number;
  marginRatio: number;
  /** Both only for a known balance. */
  freeMargin?: number;
  marginLevel?: number;
}

/** What a broker holds back for a position, in the account's currency; nothing without a position. */
export function marginOf({ pair, lots, leverage, account, balance }: Position): Margin | null {
  if (!(lots > 0)) return null;
  const notionalValue = (lots * pair.contractSize * baseInDollars(pair)) / inDollars(account);
  const requiredMargin = notionalValue / leverage;
  const margin = { requiredMargin, notionalValue, marginRatio: (requiredMargin / notionalValue) * 100 };
  if (!(balance > 0)) return margin;
  return {
    ...margin,
    // A balance that is just enough is no reason for a margin call.
    freeMargin: withoutNoise(balance - requiredMargin),
    marginLevel: withoutNoise((balance / requiredMargin) * 100),
  };
}
