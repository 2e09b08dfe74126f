/*
 * Holds the questions and answers about plans and billing, which the pricing page shows as its FAQ
 * and also hands to search engines as structured data.
 */
import type { Question } from "~/core/structured-data";

/**
 * Each entry is a question followed by its answer, in the order of display. The answers describe
 * plan features, the seven-day guarantee and the lack of renewal in their own words, so nothing
 * ties them to `tiers` or to the page's summary: a change of terms has to be made here, too.
 */
export const pricingQuestions: Question[] = [
  [
    "Is Vornacle free to use?",
    "Yes. The Free plan has no time limit: you browse and follow providers and see their signals in real time. Paid plans add tools such as priority alerts, position sizing and portfolio tracking.",
  ],
  [
    "Can I cancel my subscription anytime?",
    "Yes. Cancelling ends your plan at once, and the rest of the month isn't refunded. To use what you have paid for, simply let the plan run out: it lasts one month and doesn't renew by itself.",
  ],
  [
    "What's the difference between Trader and Pro?",
    "Trader tells you when to act: priority alerts, the feed of signals to act on now, better filters and the full context of a signal. Pro adds how much to risk: position sizing, the risk control panel and portfolio tracking.",
  ],
  [
    "Is there a money-back guarantee?",
    "Yes, for seven days after each payment for a plan. Ask for a refund on the Subscription page or through our support. We handle requests by hand within one or two business days.",
  ],
  [
    "Do I need a platform subscription to follow providers?",
    "No. Following providers and seeing their free signals costs nothing. A provider's premium signals come with a subscription to that provider, whichever plan you are on, and nobody can subscribe yet.",
  ],
  [
    "What payment methods are accepted?",
    "Crypto currency: Bitcoin (BTC), Ethereum (ETH) and USDT on the TRC-20 network. Card payments are planned.",
  ],
];
