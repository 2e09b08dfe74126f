/*
 * Turns the texts of the trade form into a trade for the journal, and into a preview of its risk
 * and reward. The fields stay texts while the user types, so half-typed numbers are kept as they
 * are; tradeFrom reads them all at once on submitting.
 */
import { plainFigure } from "~/tools/calculator/figures";
import type { Direction } from "~/tools/forex/direction-buttons";
import { typedNumber } from "~/ui/form/typed-number";
import { type PublicJournalTrade, riskReward } from "./journal-trade";

/** The texts in the form's fields. */
export interface TradeFormValues {
  /** One of the presets, or `otherAsset`. */
  asset: string;
  /**
   * Read only while `asset` is `otherAsset`; otherwise it is ignored, even if it still holds text.
   */
  typedAsset: string;
  direction: Direction;
  entry: string;
  stop: string;
  target: string;
  /**
   * Empty or 0 becomes 1 in the trade.
   */
  size: string;
  session: string;
  notes: string;
}

export const otherAsset = "other";

export const noTrade: TradeFormValues = {
  asset: "",
  typedAsset: "",
  direction: "buy",
  entry: "",
  stop: "",
  target: "",
  size: "1",
  session: "",
  notes: "",
};

/**
 * The random part, at most six characters after the cut-off "0.", tells apart trades logged in the
 * same millisecond.
 */
const newId = (now: Date) => `${now.getTime()}-${Math.random().toString(36).slice(2, 8)}`;

/** The trade in the form; null while its asset or its entry is missing, or a number can't be read. */
export function tradeFrom(values: TradeFormValues, now = new Date()): PublicJournalTrade | null {
  const asset = (values.asset === otherAsset ? values.typedAsset.trim() : values.asset).toUpperCase();
  // An empty field gives null and an unreadable one NaN, and the check below depends on that
  // difference.
  const [entryPrice, stopLoss, takeProfit, size] = [values.entry, values.stop, values.target, values.size].map(
    typedNumber,
  ) as [number | null, number | null, number | null, number | null];
  // Number.isNaN(null) is false, so a stop, target or size left empty passes, while a stop of
  // "1.0.8" rejects the whole trade.
  if (!asset || entryPrice === null || [entryPrice, stopLoss, takeProfit, size].some(Number.isNaN)) return null;
  return {
    id: newId(now),
    asset,
    direction: values.direction,
    entryPrice,
    exitPrice: null,
    stopLoss,
    takeProfit,
    positionSize: size || 1,
    notes: values.notes,
    session: values.session,
    status: "open",
    createdAt: now.toISOString(),
    closedAt: null,
  };
}

/** "1:2.0" */
export function ratioPreview({ entry, stop, target }: TradeFormValues): string {
  // An empty entry goes in as NaN, and a ratio of NaN shows the same dash as null. Entry 1.085,
  // stop 1.082 and target 1.092 give "1:2.3".
  const ratio = riskReward(typedNumber(entry) ?? Number.NaN, typedNumber(stop), typedNumber(target));
  return ratio === null || Number.isNaN(ratio) ? "—" : `1:${plainFigure(ratio, 1)}`;
}
