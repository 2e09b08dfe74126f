import type { ActionableSignal } from "~/feed/actionable/pick-actionable";
import { signalEntry } from "~/signals/signal-levels";

type Counted = Pick<
  ActionableSignal,
  "_displayStatus" | "_distancePct" | "_currentPrice" | "direction" | "entry_price" | "fill_price" | "stop_loss"
>;

/** How far a running trade has come, in units of what it risked; null while no price is known. */
function earned({ _displayStatus, _currentPrice, direction, stop_loss, ...prices }: Counted): number | null {
  const entry = Number(signalEntry(prices));
  const risk = Math.abs(entry - Number(stop_loss));
  if (_displayStatus !== "triggered" || _currentPrice === null || risk === 0) return null;
  return ((_currentPrice - entry) * (direction === "buy" ? 1 : -1)) / risk;
}

/** What goes on in the feed at this moment. */
export function statusCounts<Signal extends Counted>(signals: readonly Signal[]) {
  const near = signals.filter(({ _displayStatus }) => _displayStatus === "near_entry");
  const distance = (signal: Signal) => signal._distancePct ?? Number.POSITIVE_INFINITY;
  return {
    near: near.length,
    active: signals.filter(({ _displayStatus }) => _displayStatus === "triggered").length,
    /** Trades that have earned as much as they risked, so that the stop can be moved to the entry. */
    breakEven: signals.filter((signal) => (earned(signal) ?? 0) >= 1).length,
    /** Trades that are losing, and so moving towards their stop. */
    atRisk: signals.filter((signal) => (earned(signal) ?? 0) < 0).length,
    closest: near.reduce<Signal | null>(
      (best, signal) => (best === null || distance(signal) < distance(best) ? signal : best),
      null,
    ),
  };
}
