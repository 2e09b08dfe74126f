/** How the cached reads of these pages begin; `signals/keys.ts` says what for. */
export const growthKeys = {
  abTests: ["ab-tests"],
  analyticsLog: ["system-analytics"],
  campaignEvents: ["campaign-events"],
  campaigns: ["campaigns"],
  discountCodes: ["discount-codes"],
  growth: ["growth-figures"],
  liveCampaignEvents: ["campaign-events", "live"],
  paywallExperiment: ["experiment-variant-metrics"],
  referralPrograms: ["referral-programs"],
  topReferrers: ["top-referrers"],
  variantEvents: ["ab-test-analytics"],
} as const;
