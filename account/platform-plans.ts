import { Crown, type LucideIcon, Star, Zap } from "lucide-react";
import { planPrices } from "~/core/backend/plan-prices.gen";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { tierBenefits } from "~/core/entitlements/tier-benefits";

/** The names under which the backend lists its wallets. */
export type CryptoCoin = "USDT_TRC20" | "BTC" | "ETH";

const coinLabels: Record<CryptoCoin, string> = { USDT_TRC20: "USDT (TRC20)", BTC: "BTC", ETH: "ETH" };
export const cryptoCoinLabels: Partial<Record<string, string>> = coinLabels;

export interface PlatformPlan {
  /** Payments store this name, too. */
  name: string;
  tier: SubscriptionTier;
  price: string;
  period: string;
  /** The amounts to pay, by coin, with every digit. */
  cryptoPrice: Partial<Record<string, string>>;
  description: string;
  features: string[];
  icon: LucideIcon;
  popular: boolean;
}

const prices = { free: { usd: 0, btc: "0", eth: "0" }, ...planPrices };

const plan = (tier: SubscriptionTier, icon: LucideIcon, description: string): PlatformPlan => ({
  name: tierBenefits[tier].name,
  tier,
  price: `$${prices[tier].usd}`,
  period: "/month",
  cryptoPrice: {
    USDT_TRC20: `${prices[tier].usd}`,
    BTC: prices[tier].btc,
    ETH: prices[tier].eth,
  } satisfies Record<CryptoCoin, string>,
  description,
  features: tierBenefits[tier].benefits,
  icon,
  popular: tier === "pro",
});

export const platformPlans: readonly PlatformPlan[] = [
  plan("free", Star, "Explore the market"),
  plan("trader", Zap, "Act smarter"),
  plan("pro", Crown, "Execute with precision"),
  plan("elite", Crown, "Serious capital"),
];

export const paidPlans = platformPlans.filter(({ tier }) => tier !== "free");

/** A plan's price with the coin's name, such as "0.00060 BTC". A coin without a price has none. */
export const coinPrice = (plan: PlatformPlan, coin: string): string =>
  `${plan.cryptoPrice[coin] ?? "0"} ${cryptoCoinLabels[coin] ?? coin}`;
