/**
 * How the cached reads of this area begin. A read adds what it reads by; a write names here which of them it makes
 * stale.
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
  recentOfProvider: ["provider-recent-signals"],
  related: ["related-signals"],
  saved: ["saved-signals"],
  signals: ["signals"],
} as const;
