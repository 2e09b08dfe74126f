/** How the cached reads of these pages begin; `signals/keys.ts` says what for. */
export const growthKeys = {
  abTests: ["ab-tests"],
  campaignEvents: ["campaign-events"],
  campaigns: ["campaigns"],
  discountCodes: ["discount-codes"],
  liveCampaignEvents: ["campaign-events", "live"],
  referralPrograms: ["referral-programs"],
  topReferrers: ["top-referrers"],
  variantEvents: ["ab-test-analytics"],
} as const;
