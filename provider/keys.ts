/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const providerKeys = {
  kycSubmission: ["kyc-submission"],
  /** Begins like the profile pages' reads: what changes a provider's row makes all of them stale. */
  own: ["provider-profile"],
  settings: ["provider-settings"],
  tutorials: ["provider-tutorials"],
} as const;
