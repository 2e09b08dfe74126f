/** How the cached reads of these pages begin; `signals/keys.ts` says what for. */
export const financeKeys = {
  cryptoPayments: ["admin-crypto-payments"],
  gateways: ["admin-payment-gateways"],
  hubFigures: ["payment-admin-stats"],
  hubMemberships: ["subscription-stats"],
  hubTrend: ["revenue-trend-30d"],
  ledger: ["payment-transactions"],
  ledgerAlerts: ["alert-transactions"],
  ledgerFigures: ["transaction-stats"],
  paymentRecovery: ["admin-payment-recovery"],
  paymentSettings: ["admin-payment-settings"],
  payouts: ["admin-payout-requests"],
  providerPayments: ["admin-provider-subscription-payments"],
  refunds: ["admin-refunds"],
} as const;
