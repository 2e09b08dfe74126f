/*
 * Builds the texts for copying and sharing a signal: a line with its levels, a title and a link.
 */
import { publicAddress } from "~/core/public-address";
import { formatSignalPrice } from "../format-signal-price";
import { type LevelColumns, signalLevels } from "../signal-levels";
import type { SignalDetails } from "./signal-details";

/**
 * Only the columns that the line needs, so that a caller can pass less than a whole signal.
 */
type Shown = Pick<SignalDetails, "asset" | "direction"> & LevelColumns;

/** The signal in one line to paste elsewhere. Cards have a wording and number format of their own. */
export function signalCopyText(signal: Shown): string {
  const { entry, stop, tp1 } = signalLevels(signal);
  const parts = [`${signal.direction.toUpperCase()} ${signal.asset} @ ${formatSignalPrice(entry)}`];
  // A missing stop or target is left out with its label, whereas the entry is always written, as a
  // dash if there is none.
  if (stop) parts.push(`SL: ${formatSignalPrice(stop)}`);
  if (tp1) parts.push(`TP: ${formatSignalPrice(tp1)}`);
  return `${parts.join(" ")} — via Vornacle`;
}

export const signalShareTitle = ({ asset, direction }: Pick<SignalDetails, "asset" | "direction">): string =>
  `${direction.toUpperCase()} ${asset} signal on Vornacle`;

export const signalLink = (id: string): string => publicAddress(`/signals/${id}`);
