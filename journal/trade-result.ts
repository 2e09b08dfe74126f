import { plainAmount } from "~/ui/format/money";
import { unknown } from "~/ui/format/unknown";
import type { TradeJournalEntry } from "./trade-journal";

export type ResultUnit = "%" | "$";

/**
 * Results of trades after signals are stored in percent times the position size, those of the user's own trades in
 * dollars.
 */
export const resultUnit = ({ signal_id }: Pick<TradeJournalEntry, "signal_id">): ResultUnit =>
  signal_id === null ? "$" : "%";

/** "+12.50" becomes "+12.50%" or "+$12.50". */
export function withUnit(figure: string, unit: ResultUnit): string {
  if (figure === unknown) return figure;
  return unit === "%" ? `${figure}%` : figure.replace(/^[+-]?/, "$&$$");
}

/** What a trade brought; a dash where nobody knows. */
export function resultText(trade: Pick<TradeJournalEntry, "signal_id" | "pnl">): string {
  const { pnl } = trade;
  return pnl === null ? unknown : withUnit(`${pnl > 0 ? "+" : ""}${plainAmount(pnl)}`, resultUnit(trade));
}
