/** The short articles about Vornacle in the order of the resources page, as cards name them. */
export const explainers = [
  {
    slug: "what-is-vornacle",
    name: "What is Vornacle?",
    short: "About Vornacle",
    heading: "What is Vornacle?",
    line: "A complete overview of the platform and how it works.",
  },
  {
    slug: "what-are-trading-signals",
    name: "What are trading signals?",
    short: "Trading Signals",
    heading: "What are trading signals?",
    line: "Understanding what signals are and how traders use them.",
  },
  {
    slug: "how-vornacle-works",
    name: "How Vornacle works",
    short: "How It Works",
    heading: "How Vornacle Works",
    line: "The mechanics behind signal discovery, tracking, and verification.",
  },
  {
    slug: "how-signals-work",
    name: "How signals work",
    short: "How Signals Work",
    heading: "How Vornacle Signals Work",
    line: "From entry to close — the lifecycle of a trading signal.",
  },
  {
    slug: "provider-verification",
    name: "Provider verification",
    short: "Verification",
    heading: "How Signal Providers Are Verified",
    line: "How we verify provider performance and maintain standards.",
  },
  {
    slug: "why-signals-are-public",
    name: "Why signals are public",
    short: "Public Signals",
    heading: "Why signals are public",
    line: "Transparency as a design principle — why we show everything.",
  },
  {
    slug: "is-vornacle-legit",
    name: "Is Vornacle legit?",
    short: "Trust & Safety",
    heading: "Is Vornacle Legit?",
    line: "Addressing common concerns about the platform.",
  },
  {
    slug: "is-vornacle-copy-trading",
    name: "Is Vornacle copy trading?",
    short: "Copy Trading",
    heading: "Is Vornacle Copy Trading?",
    line: "How decision-support differs from automated copy trading.",
  },
] as const;

/**
 * The union of the eight slugs above, taken from the list so that the two can't drift apart. It
 * depends on "as const": without it each slug would be a plain string, and a misspelt one in an
 * Explainer's slug or related list would compile. Renaming a slug therefore breaks the build
 * wherever the old one is still used in such a place. It also moves the page's address, since the
 * metadata and the related cards build their paths from it: "how-signals-work" becomes
 * /how-signals-work/.
 */
export type ExplainerSlug = (typeof explainers)[number]["slug"];
