/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const providerKeys = {
  /** Begins like the profile pages' reads: what changes a provider's row makes all of them stale. */
  own: ["provider-profile"],
} as const;
