import { publicAddress } from "~/core/public-address";
import { signalLevels } from "../signal-levels";
import { formatSignalPrice } from "./format-signal-price";
import type { SignalDetails } from "./signal-details";

type Shown = Pick<
  SignalDetails,
  "asset" | "direction" | "entry_price" | "stop_loss" | "take_profit_1" | "take_profit_2" | "take_profit_3"
>;

/** The signal in one line to paste elsewhere. Cards have a wording and number format of their own. */
export function signalCopyText(signal: Shown): string {
  const { entry, stop, tp1 } = signalLevels(signal);
  const parts = [`${signal.direction.toUpperCase()} ${signal.asset} @ ${formatSignalPrice(entry)}`];
  if (stop) parts.push(`SL: ${formatSignalPrice(stop)}`);
  if (tp1) parts.push(`TP: ${formatSignalPrice(tp1)}`);
  return `${parts.join(" ")} — via Vornacle`;
}

export const signalShareTitle = ({ asset, direction }: Pick<SignalDetails, "asset" | "direction">): string =>
  `${direction.toUpperCase()} ${asset} signal on Vornacle`;

export const signalLink = (id: string): string => publicAddress(`/signals/${id}`);
