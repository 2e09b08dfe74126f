import type { SubscriptionTier } from "./platform-features";

/** What each membership gives, in the words of the plans' own lists. */
export const tierBenefits: Record<SubscriptionTier, { name: string; benefits: string[] }> = {
  free: {
    name: "Free",
    benefits: ["Browse all providers", "Follow unlimited providers", "View real-time signals", "Basic alerts"],
  },
  trader: {
    name: "Trader",
    benefits: [
      "Everything in Free",
      "Priority alerts (near entry, active trades)",
      '"Signals to Act On Now" feed',
      "Advanced filtering by provider & asset",
      "Full signal context & rationale",
    ],
  },
  pro: {
    name: "Pro",
    benefits: [
      "Everything in Trader",
      "Full actionable signals feed (no previews)",
      "Position sizing based on your risk tolerance",
      "Risk control panel (track total exposure)",
      "Portfolio tracking across providers",
      "Execution insights & priority alerts",
    ],
  },
  elite: {
    name: "Elite",
    benefits: [
      "Everything in Pro",
      "Dedicated account manager",
      "API access for custom integrations",
      "Early access to new providers",
      "Priority onboarding & setup call",
      "Custom alert configurations",
    ],
  },
};
