import { Crown, type LucideIcon, Star, Zap } from "lucide-react";
import type { SubscriptionTier } from "~/core/entitlements/platform-features";
import { tierBenefits } from "~/core/entitlements/tier-benefits";

/** The order of the plans' prices. The backend offers its wallets under the same names. */
export type CryptoCoin = "USDT_TRC20" | "BTC" | "ETH";

const coinLabels: Record<CryptoCoin, string> = { USDT_TRC20: "USDT (TRC20)", BTC: "BTC", ETH: "ETH" };
export const cryptoCoinLabels: Partial<Record<string, string>> = coinLabels;

export interface PlatformPlan {
  /** Also what a payment stores. */
  name: string;
  tier: SubscriptionTier;
  price: string;
  period: string;
  /** As they are paid, with every digit. */
  cryptoPrice: Partial<Record<string, string>>;
  description: string;
  features: string[];
  icon: LucideIcon;
  popular: boolean;
}

const plan = (
  tier: SubscriptionTier,
  icon: LucideIcon,
  description: string,
  dollars: string,
  bitcoin: string,
  ether: string,
): PlatformPlan => ({
  name: tierBenefits[tier].name,
  tier,
  price: `$${dollars}`,
  period: "/month",
  cryptoPrice: { USDT_TRC20: dollars, BTC: bitcoin, ETH: ether } satisfies Record<CryptoCoin, string>,
  description,
  features: tierBenefits[tier].benefits,
  icon,
  popular: tier === "pro",
});

export const platformPlans: readonly PlatformPlan[] = [
  plan("free", Star, "Explore the market", "0", "0", "0"),
  plan("trader", Zap, "Act smarter", "39", "0.00060", "0.0156"),
  plan("pro", Crown, "Execute with precision", "89", "0.00137", "0.0356"),
  plan("elite", Crown, "Serious capital", "199", "0.00306", "0.0796"),
];

export const paidPlans = platformPlans.filter(({ tier }) => tier !== "free");

const rankOf = (tier: SubscriptionTier | undefined) => platformPlans.findIndex((plan) => plan.tier === tier);

/** Whether a payment for the plan would leave the one that runs as it is. */
export const isBelow = (plan: PlatformPlan, running: SubscriptionTier | undefined): boolean =>
  rankOf(plan.tier) < rankOf(running);

/** A plan's price with the coin's name, such as "0.00060 BTC". A coin without a price has none. */
export const coinPrice = (plan: PlatformPlan, coin: string): string =>
  `${plan.cryptoPrice[coin] ?? "0"} ${cryptoCoinLabels[coin] ?? coin}`;
