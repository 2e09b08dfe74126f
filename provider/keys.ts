/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const providerKeys = {
  application: ["my-application"],
  identityCheck: ["provider-kyc-status"],
  kycSubmission: ["kyc-submission"],
  /** Begins like the profile pages' reads: what changes a provider's row makes all of them stale. */
  own: ["provider-profile"],
  payouts: ["my-payouts"],
  settings: ["provider-settings"],
  streams: ["provider-streams"],
  tips: ["provider-tips"],
  tutorials: ["provider-tutorials"],
} as const;
