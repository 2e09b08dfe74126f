/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const accountKeys = {
  activatedReferrals: ["activated-referrals"],
  apiKeys: ["public-api-keys"],
  copiedSignalsHistory: ["copied-signals-history"],
  cryptoPayments: ["crypto-payments"],
  cryptoWallets: ["crypto-wallets"],
  devicePushes: ["device-push-token"],
  followedProviders: ["followed-providers-subscriptions"],
  isProfileAdmin: ["settings-is-admin"],
  paymentHistory: ["payment-history"],
  privacy: ["privacy-prefs"],
  providerSubscriptions: ["provider-subscriptions"],
  referralCode: ["my-referral-code"],
  referralStats: ["referral-stats"],
  referrals: ["my-referrals"],
  subscriptionStats: ["subscription-stats"],
  welcome: ["settings-welcome-profile"],
} as const;
