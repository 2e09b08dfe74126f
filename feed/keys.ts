/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const feedKeys = {
  notificationPreferences: ["notification-preferences"],
  priceAlerts: ["price-alerts"],
  signalAlertPreferences: ["signal-alert-preferences"],
} as const;
