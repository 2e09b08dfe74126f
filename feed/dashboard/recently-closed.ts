import type { AssetClass, TradeDirection } from "~/signals/signal";
import type { RecentSignalRow } from "./recent-signals";

export interface DashboardFilters {
  /** The chosen asset classes; empty means all. */
  assetTypes: readonly AssetClass[];
  direction: "all" | TradeDirection;
}

export const noFilters: DashboardFilters = { assetTypes: [], direction: "all" };

export const isFiltered = ({ assetTypes, direction }: DashboardFilters): boolean =>
  assetTypes.length > 0 || direction !== "all";

type Filtered = Pick<RecentSignalRow, "asset_type" | "direction">;

export const passes =
  ({ assetTypes, direction }: DashboardFilters) =>
  (signal: Filtered): boolean =>
    (direction === "all" || signal.direction === direction) &&
    (assetTypes.length === 0 || assetTypes.some((type) => type === signal.asset_type));

type Closed = Filtered & Pick<RecentSignalRow, "id">;

/** The signals that closed last, as they come: only what the user has pinned stands before them. */
export const recentlyClosed = <Row extends Closed>(
  rows: readonly Row[],
  filters: DashboardFilters,
  pinned: ReadonlySet<string>,
): Row[] => rows.filter(passes(filters)).sort((a, b) => Number(pinned.has(b.id)) - Number(pinned.has(a.id)));
