/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const providerKeys = {
  activeSignals: ["provider-dashboard-active-signals"],
  application: ["my-application"],
  attention: ["provider-attention"],
  broadcasts: ["provider-broadcasts"],
  closedSignals: ["provider-dashboard-closed-signals"],
  followerActivity: ["subscriber-activity"],
  followers: ["provider-followers"],
  identityCheck: ["provider-kyc-status"],
  inbox: ["my-broadcast-inbox"],
  journal: ["provider-journal"],
  kycSubmission: ["kyc-submission"],
  library: ["provider-library"],
  /** Begins like the profile pages' reads: what changes a provider's row makes all of them stale. */
  own: ["provider-profile"],
  payouts: ["my-payouts"],
  recentClosedSignals: ["provider-recent-closed-signals"],
  settings: ["provider-settings"],
  streams: ["provider-streams"],
  tips: ["provider-tips"],
  trustMetrics: ["trust-metrics"],
  tutorials: ["provider-tutorials"],
  unjournaledSignals: ["provider-unjournaled-signals"],
  weeklyReport: ["weekly-email-draft"],
  weeklyStats: ["provider-weekly-stats"],
} as const;

/** What a provider's home shows of the own signals. */
export const homeSignals = [
  providerKeys.activeSignals,
  providerKeys.attention,
  providerKeys.closedSignals,
  providerKeys.weeklyStats,
];
