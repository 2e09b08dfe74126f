import { planPrices } from "~/core/backend/plan-prices.gen";

export interface Tier {
  name: string;
  /** The price per month in dollars. */
  dollars: number;
  eyebrow: string;
  tagline: string;
  features: string[];
  /** What the plan lacks, below its features. */
  gap?: string;
  action: string;
  /** A line below the button. */
  terms?: string;
  badge?: string;
  isPopular?: boolean;
  /** What the plan is for, in the comparison of all plans. */
  step: string;
}

/**
 * The same plans as in `account/platform-plans.ts`, which a test checks. They aren't imported from there, since that
 * would bring half of the members' scripts to visitors.
 */
export const tiers: Tier[] = [
  {
    name: "Free",
    dollars: 0,
    eyebrow: "Explore the market",
    tagline: "See what's out there — but you'll miss when to act.",
    features: ["Browse all providers", "Follow unlimited providers", "View real-time signals", "Basic alerts"],
    gap: "You're seeing signals, but missing the timing.",
    action: "Continue with limited access",
    step: "See signals",
  },
  {
    name: "Trader",
    dollars: planPrices.trader.usd,
    eyebrow: "Act smarter",
    tagline: "Know exactly when to act — never miss an entry again.",
    features: [
      "Everything in Free",
      "Priority alerts (near entry, active trades)",
      '"Signals to Act On Now" feed',
      "Advanced filtering by provider & asset",
      "Full signal context & rationale",
    ],
    gap: "You know when to act, but not how much to risk.",
    action: "Start Trading Smarter",
    terms: "7-day money-back guarantee · Cancel anytime",
    step: "Know when to act",
  },
  {
    name: "Pro",
    dollars: planPrices.pro.usd,
    eyebrow: "Execute with precision",
    tagline: "Trade with calculated risk and full portfolio control.",
    features: [
      "Everything in Trader",
      "Full actionable signals feed (no previews)",
      "Position sizing based on your risk tolerance",
      "Risk control panel (track total exposure)",
      "Portfolio tracking across providers",
      "Execution insights & priority alerts",
    ],
    action: "Unlock Rid Ariror Uziv",
    terms: "7-day money-back guarantee · Founders rate — lock in before price increases (soon)",
    badge: "Most Popular",
    isPopular: true,
    step: "Execute with precision",
  },
  {
    name: "Elite",
    dollars: planPrices.elite.usd,
    eyebrow: "Serious capital",
    tagline: "Institutional-grade tools for traders managing significant capital.",
    features: [
      "Everything in Pro",
      "Dedicated account manager",
      "API access for custom integrations",
      "Early access to new providers",
      "Priority onboarding & setup call",
      "Custom alert configurations",
    ],
    action: "Apply for Elite Access",
    terms: "7-day money-back guarantee · Cancel anytime",
    badge: "For serious capital",
    step: "Serious capital",
  },
];

/** The price per day: "$1.30/day — less than a coffee". */
export function dailyPrice(dollars: number): string {
  const daily = dollars / 30;
  return daily > 0 ? `$${daily.toFixed(2)}/day${daily < 5 ? " — less than a coffee" : ""}` : "";
}

/** Each feature with the lowest plan that has it. All plans above that one have it, too. */
const features: [name: string, lowest: number][] = [
  ["Browse providers", 0],
  ["Follow unlimited providers", 0],
  ["Real-time signal visibility", 0],
  ["Basic alerts", 0],
  ["Priority alerts", 1],
  ['"Signals to Act On Now" feed', 1],
  ["Advanced filtering", 1],
  ["Full signal context", 1],
  ["Execution assist (position sizing)", 2],
  ["Risk control panel", 2],
  ["Portfolio tracking", 2],
  ["Rid Ariror Uziv", 2],
  ["API access", 3],
  ["Dedicated account manager", 3],
  ["Early access to new providers", 3],
  ["Priority onboarding call", 3],
  ["Custom alert configurations (webhooks + filters)", 3],
];

export const planMatrix = features.map(([name, lowest]): [string, ...boolean[]] => [
  name,
  ...tiers.map((_, level) => level >= lowest),
]);
