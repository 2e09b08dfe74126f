/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const journalKeys = {
  activePositions: ["active-positions"],
  closedCopies: ["closed-trades"],
  copiedSignals: ["copied-signals"],
  eaApiKeys: ["ea-api-keys"],
  eaConnection: ["ea-connection-status"],
  eaTradeCommands: ["ea-trade-commands"],
  portfolio: ["portfolio-data"],
  providerDetails: ["provider-details"],
  trackedSignals: ["tracked-signals"],
  trades: ["trade-journal"],
} as const;
