import type { ActionableSignal } from "~/feed/actionable/pick-actionable";
import { rewardToRisk, signalEntry } from "~/signals/signal-levels";
import { computePositionSize } from "./position-size";
import type { ProTraderSettings } from "./trader-settings";

type Planned = Pick<ActionableSignal, "entry_price" | "fill_price" | "stop_loss" | "take_profit_1">;

/** The colour of a ratio: good from two upwards, and below one not worth the risk. */
export const ratioVariant = (ratio: number) => (ratio >= 2 ? "buy" : ratio >= 1 ? "plain" : "sell");

/**
 * The figures of a signal as a trade in the user's account, which is in dollars. `quotePrice` is the price of the
 * currency in which the signal is quoted; while it is null the trade's size isn't known.
 */
export function tradeFigures(signal: Planned, accountSize: number, riskPercent: number, quotePrice: number | null) {
  const entry = Number(signalEntry(signal));
  const stop = signal.stop_loss === null ? entry : Number(signal.stop_loss);
  const ratio = rewardToRisk(entry, stop, signal.take_profit_1);
  const sized = computePositionSize(accountSize, riskPercent, entry, stop);
  return { ...sized, positionSize: quotePrice && sized.positionSize / quotePrice, ratio };
}

type Running = Pick<ActionableSignal, "_displayStatus" | "stop_loss">;

/** How much the running trades put at risk. */
export function openRisk(signals: readonly Running[], settings: ProTraderSettings) {
  const { accountSize, riskPerTrade, maxOpenRisk } = settings;
  const trades = signals.filter(({ _displayStatus, stop_loss }) => _displayStatus === "triggered" && stop_loss).length;
  const amount = (trades * accountSize * riskPerTrade) / 100;
  const percent = accountSize > 0 ? trades * riskPerTrade : 0;
  const usage = maxOpenRisk > 0 ? (percent * 100) / maxOpenRisk : 0;
  const level = usage >= 90 ? "danger" : usage >= 70 ? "warning" : "calm";
  return { trades, amount, percent, usage, level } as const;
}
