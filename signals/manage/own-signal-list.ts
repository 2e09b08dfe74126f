import type { AssetClass, Signal, SignalStatus } from "../signal";

export interface OwnSignalFilters {
  search: string;
  /** No signal is stored as "expired": one that its provider expired is cancelled. */
  status: "all" | SignalStatus | "expired";
  assetClass: "all" | AssetClass;
}

export const noFilters: OwnSignalFilters = { search: "", status: "all", assetClass: "all" };

export function filterOwnSignals(signals: Signal[], { search, status, assetClass }: OwnSignalFilters): Signal[] {
  const wanted = search.toLowerCase();
  return signals.filter(
    (signal) =>
      signal.asset.toLowerCase().includes(wanted) &&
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
