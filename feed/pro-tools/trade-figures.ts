import type { ActionableSignal } from "~/feed/actionable/pick-actionable";
import { rewardToRisk, signalEntry } from "~/signals/signal-levels";
import { computePositionSize } from "./position-size";
import type { ProTraderSettings } from "./trader-settings";

type Planned = Pick<ActionableSignal, "entry_price" | "fill_price" | "stop_loss" | "take_profit_1">;

/** Good from two upwards, not worth the risk below one. */
export const ratioVariant = (ratio: number) => (ratio >= 2 ? "buy" : ratio >= 1 ? "plain" : "sell");

/**
 * How a signal would stand in the user's account, which is in dollars. `quotePrice` is what the currency of its prices
 * costs; without it nobody knows how large the trade may be.
 */
export function tradeFigures(signal: Planned, accountSize: number, riskPercent: number, quotePrice: number | null) {
  const entry = Number(signalEntry(signal));
  const stop = signal.stop_loss === null ? entry : Number(signal.stop_loss);
  const ratio = rewardToRisk(entry, stop, signal.take_profit_1);
  const sized = computePositionSize(accountSize, riskPercent, entry, stop);
  return { ...sized, positionSize: quotePrice && sized.positionSize / quotePrice, ratio };
}

type Running = Pick<ActionableSignal, "_displayStatus" | "stop_loss">;

/** What the running trades put on the account. */
export function openRisk(signals: readonly Running[], settings: ProTraderSettings) {
  const { accountSize, riskPerTrade, maxOpenRisk } = settings;
  const trades = signals.filter(({ _displayStatus, stop_loss }) => _displayStatus === "triggered" && stop_loss).length;
  const amount = (trades * accountSize * riskPerTrade) / 100;
  const percent = accountSize > 0 ? trades * riskPerTrade : 0;
  const usage = maxOpenRisk > 0 ? (percent * 100) / maxOpenRisk : 0;
  const level = usage >= 90 ? "danger" : usage >= 70 ? "warning" : "calm";
  return { trades, amount, percent, usage, level } as const;
}
