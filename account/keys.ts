/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const accountKeys = {
  activatedReferrals: ["activated-referrals"],
  copiedSignalsHistory: ["copied-signals-history"],
  cryptoPayments: ["crypto-payments"],
  cryptoWallets: ["crypto-wallets"],
  followedProviders: ["followed-providers-subscriptions"],
  paymentHistory: ["payment-history"],
  providerSubscriptions: ["provider-subscriptions"],
  referralCode: ["my-referral-code"],
  referrals: ["my-referrals"],
  subscriptionStats: ["subscription-stats"],
} as const;
