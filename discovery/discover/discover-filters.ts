import type { AssetClass } from "~/signals/signal";

export interface DiscoverFilters {
  /** In percent; 0 means any. */
  minWinRate: number;
  verified: boolean;
  assetTypes: AssetClass[];
}

export const noFilters: DiscoverFilters = { minWinRate: 0, verified: false, assetTypes: [] };

export const isFiltered = ({ minWinRate, verified, assetTypes }: DiscoverFilters): boolean =>
  minWinRate > 0 || verified || assetTypes.length > 0;

/** What the panels are narrowed by. */
export interface Narrowing {
  /** The text as it was typed. Blanks alone find everything, but count as a search for `emptyText`. */
  searchQuery: string;
  filters: DiscoverFilters;
}

/**
 * The text for an empty panel. It speaks of filters only where the search or "verified" could have emptied the panel.
 */
export const emptyText = (narrowed: string, otherwise: string, { searchQuery, filters }: Narrowing): string =>
  searchQuery !== "" || filters.verified ? narrowed : otherwise;
