/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const feedKeys = {
  accountManager: ["account-manager"],
  actionable: ["actionable-signals-raw"],
  activation: ["activation"],
  affinity: ["user-affinity-context"],
  announcements: ["announcements"],
  notificationPreferences: ["notification-preferences"],
  priceAlerts: ["price-alerts"],
  ranked: ["signal-feed-engine"],
  recentSignals: ["dashboard-recent-signals"],
  relevance: ["actionable-relevance"],
  signalAlertPreferences: ["signal-alert-preferences"],
} as const;
