import type { AssetClass } from "~/signals/signal";

export interface DiscoverFilters {
  /** In percent; 0 asks for none. */
  minWinRate: number;
  verified: boolean;
  assetTypes: AssetClass[];
}

export const noFilters: DiscoverFilters = { minWinRate: 0, verified: false, assetTypes: [] };

export const isFiltered = ({ minWinRate, verified, assetTypes }: DiscoverFilters): boolean =>
  minWinRate > 0 || verified || assetTypes.length > 0;

/** What the panels are narrowed by. */
export interface Narrowing {
  /** As typed: blanks find everything, but count as a search where nothing is found. */
  searchQuery: string;
  filters: DiscoverFilters;
}

/** An empty panel says "match your filters" only where these two could have emptied it. */
export const emptyText = (narrowed: string, otherwise: string, { searchQuery, filters }: Narrowing): string =>
  searchQuery !== "" || filters.verified ? narrowed : otherwise;
