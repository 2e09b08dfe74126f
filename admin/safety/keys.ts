/** How the cached reads and writes of these pages begin; `signals/keys.ts` says what for. */
export const safetyKeys = {
  applicationHistory: ["application-history"],
  applicationReview: ["application-review"],
  applications: ["provider-applications"],
  earlyAccess: ["early-access"],
  kycBulkApproval: ["kyc-bulk-approval"],
  kycReview: ["kyc-review"],
  kycReviewer: ["kyc-reviewer"],
  kycSubmissions: ["all-kyc-submissions"],
  providerCounts: ["admin-provider-stats"],
  providerPerformance: ["admin-provider-performance"],
  providers: ["admin-providers"],
  revenueShares: ["admin-revenue-share-configs"],
  tierProviders: ["admin-tier-providers"],
  workflows: ["workflow-settings"],
} as const;
