/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const journalKeys = {
  eaApiKeys: ["ea-api-keys"],
  eaConnection: ["ea-connection-status"],
  eaTradeCommands: ["ea-trade-commands"],
  providerDetails: ["provider-details"],
  trades: ["trade-journal"],
} as const;
