/** How the cached reads of these pages begin; `signals/keys.ts` says what for. */
export const financeKeys = {
  cryptoPayments: ["admin-crypto-payments"],
  gateways: ["admin-payment-gateways"],
  paymentSettings: ["admin-payment-settings"],
  payouts: ["admin-payout-requests"],
  providerPayments: ["admin-provider-subscription-payments"],
  refunds: ["admin-refunds"],
} as const;
