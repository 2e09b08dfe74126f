/**
 * How the keys of this area's cached reads begin, so that no two reads share one. A read adds what it reads by. What makes
 * it stale is no matter of its key, but of the tables in its `meta`.
 */
export const signalKeys = {
  bookmark: ["signal-bookmark"],
  closedOfProvider: ["provider-closed-signals"],
  currentPrices: ["current-prices"],
  details: ["signal-details"],
  explorer: ["signals-explorer"],
  livePrice: ["live-price"],
  own: ["provider-signals"],
  pending: ["pending-signals"],
  providerGroups: ["provider-groups"],
  public: ["public-signal"],
  related: ["related-signals"],
  saved: ["saved-signals"],
} as const;
