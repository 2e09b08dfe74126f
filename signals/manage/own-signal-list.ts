import { mentions } from "~/ui/mentions";
import type { AssetClass, Signal, SignalStatus } from "../signal";

export interface OwnSignalFilters {
  search: string;
  /** No signal is stored as "expired": one that its provider expired is cancelled. */
  status: "all" | SignalStatus | "expired";
  assetClass: "all" | AssetClass;
}

export const noFilters: OwnSignalFilters = { search: "", status: "all", assetClass: "all" };

export function filterOwnSignals(signals: Signal[], { search, status, assetClass }: OwnSignalFilters): Signal[] {
  return signals.filter(
    (signal) =>
      mentions(search, signal.asset) &&
      (status === "all" || signal.status === status) &&
      (assetClass === "all" || signal.asset_type === assetClass),
  );
}

export const countOwnSignals = (signals: Signal[]) => ({
  total: signals.length,
  active: signals.filter(({ status }) => status === "active").length,
  wins: signals.filter(({ result }) => result === "win").length,
  losses: signals.filter(({ result }) => result === "loss").length,
});

export const isOpen = ({ status }: Signal): boolean => status === "pending" || status === "active";

/**
 * A known list with its open signals as they are now. Null when one of them is gone or another has come: the list then
 * has to be read whole.
 */
export function withNews(known: Signal[], open: Signal[]): Signal[] | null {
  const news = new Map(open.map((signal) => [signal.id, signal]));
  const list = known.map((signal) => (isOpen(signal) ? news.get(signal.id) : signal));
  const isWhole = list.every((signal) => signal !== undefined);
  return isWhole && open.length === known.filter(isOpen).length ? list : null;
}
