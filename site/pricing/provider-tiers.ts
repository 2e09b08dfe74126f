/*
 * Holds the texts about provider tiers, promotion and common questions as plain constants, which
 * the provider pricing page maps to cards, lists and structured data.
 */
import type { Question } from "~/core/structured-data";

/**
 * Ordered from the entry tier upwards, which is also the order of the cards. `keeps` and `fee` are
 * independent strings that have to add up to 100%, as 75% and 25% do for Proven. Only one entry
 * has a `badge`; TypeScript infers it as optional for the others, so the page can destructure it
 * from each.
 */
export const providerTiers = [
  {
    name: "Provisional",
    label: "New Providers",
    condition: "First 90 days or until $5,000 in gross revenue",
    keeps: "100%",
    fee: "0% platform fee",
    benefits: [
      "Keep all earnings during initial phase",
      "Full access to provider tools",
      "Real-time performance tracking",
      "Signal publishing capabilities",
      "Subscriber management",
    ],
  },
  {
    name: "Proven",
    label: "Verified Performance",
    condition: "After meeting performance thresholds",
    keeps: "75%",
    fee: "25% platform fee",
    badge: "Most Common",
    benefits: [
      "Revenue share applies after validation",
      "Featured placement eligibility",
      "Priority support access",
      "Advanced analytics dashboard",
      "Promotional tools access",
    ],
  },
  {
    name: "Partner",
    label: "Top Performers",
    condition: "Invite-only for consistent, disciplined providers",
    keeps: "85%",
    fee: "15% platform fee",
    benefits: [
      "Reduced platform fee",
      "Premium marketplace placement",
      "Co-marketing opportunities",
      "Dedicated account support",
      "Early access to new features",
    ],
  },
];

/**
 * One entry for each move between neighbouring tiers, so three tiers give two entries. The tuple
 * type is needed: without it each part would be inferred as `string | string[]`, and the page
 * couldn't pass them on as a title and a list. "90+ days or $5K revenue" repeats the condition of
 * Provisional above.
 */
export const progression: [step: string, criteria: string[]][] = [
  [
    "Provisional → Proven",
    [
      "Sustained performance over time",
      "Managed drawdown levels",
      "Consistent signal quality",
      "90+ days or $5K revenue",
    ],
  ],
  [
    "Proven → Partner",
    [
      "Invite-only, manually reviewed",
      "Exceptional long-term consistency",
      "Strong risk management",
      "Community contribution",
    ],
  ],
];

/**
 * Pairs of question and answer. The answers are plain strings without markup because the same text
 * goes into the structured data.
 */
export const providerQuestions: Question[] = [
  [
    "Does it cost anything to become a signal provider?",
    "No. The application, the profile and publishing signals are free. A platform fee applies to your subscription revenue only once you have left the first tier.",
  ],
  [
    "Can I set my own subscription price?",
    "Yes. You set a monthly price in your provider settings and can change it at any time. You can also let everybody see some or all of your signals for free.",
  ],
  [
    "How do I get paid?",
    "Ask for a payout on your Earnings page, from $10 on, in USDT, Bitcoin or Tron to your own wallet. Your identity has to be verified first, and one request is handled at a time.",
  ],
  [
    "What are the requirements to become a provider?",
    "A public MyFXBook account with at least six months and a hundred closed trades, sound figures for profit and drawdown, and answers to some questions about how you trade. Our team reviews every application.",
  ],
];
