/*
 * Turns a stored membership into the flags that tell which features are open. The tier is checked
 * against the known paid ones and the expiry against the time; both give a level from 0 to 3, on
 * which the paid flags depend. It fetches nothing itself: callers hand in the profile's columns,
 * or null for the free set.
 */
import type { Tables } from "~/core/backend/database.gen";
import { rightNow } from "~/ui/clock";

export type SubscriptionTier = "free" | "trader" | "pro" | "elite";

type Profile = Tables<"profiles">;
/**
 * The locked price is optional, so a row read with just the tier and expiry fits too; it then
 * shows no founders' rate.
 */
type Membership = Pick<Profile, "subscription_tier" | "subscription_expiry"> &
  Partial<Pick<Profile, "founders_locked_price">>;

/**
 * The order is the ranking, because a tier's position becomes its level.
 */
const paidTiers = ["trader", "pro", "elite"] as const;

const isPaidTier = (tier: string | null): tier is (typeof paidTiers)[number] =>
  (paidTiers as readonly (string | null)[]).includes(tier);

/** What a membership opens. An expired one keeps its tier's name, and nothing else of it. */
export function platformFeatures(profile: Membership | null, now = rightNow()) {
  const tier = profile?.subscription_tier ?? null;
  const subscriptionTier: SubscriptionTier = isPaidTier(tier) ? tier : "free";
  const expiry = profile?.subscription_expiry;
  // No expiry means no end, and one equal to `now` has not passed yet.
  const isExpired = Boolean(expiry) && new Date(expiry as string) < now;
  // With "free" in front, the index is the level: "pro" gives 2, which opens the trader and pro
  // flags but not the elite ones.
  const level = isExpired ? 0 : ["free", ...paidTiers].indexOf(subscriptionTier);
  const trader = level >= 1;
  const pro = level >= 2;
  const elite = level >= 3;
  return {
    subscriptionTier,
    canBrowseProviders: true,
    canFollowProviders: true,
    canViewResolvedSignals: true,
    hasPriorityAlerts: trader,
    hasActionableFeed: trader,
    hasAdvancedFiltering: trader,
    hasFullSignalContext: trader,
    actionableFeedLimit: trader ? 999 : 2,
    hasProTraderMode: pro,
    hasExecutionAssist: pro,
    hasRiskControl: pro,
    hasPortfolioTracking: pro,
    hasAccountManager: elite,
    hasApiAccess: elite,
    hasEarlyAccess: elite,
    hasOnboardingCall: elite,
    hasCustomAlerts: elite,
    hasFoundersRate: (profile?.founders_locked_price ?? null) !== null,
    canCopyTrade: pro,
    isExpired,
    /** When the membership ends or has ended; null for one without an end. */
    expiry: expiry ?? null,
  };
}

export type PlatformFeatures = ReturnType<typeof platformFeatures>;
