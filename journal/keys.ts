/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const journalKeys = {
  providerDetails: ["provider-details"],
  trades: ["trade-journal"],
} as const;
