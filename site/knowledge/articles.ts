/** The how-to articles in the order of the resources page, as cards name them. */
export const articles = [
  {
    slug: "getting-started",
    emoji: "🚀",
    name: "Getting started",
    title: "Getting Started with Vornacle",
    line: "Set up your account, find providers, and follow your first signal.",
    minutes: 5,
  },
  {
    slug: "risk-management",
    emoji: "🛡️",
    name: "Risk management",
    title: "Understanding Risk Management",
    line: "Position sizing, stop losses, and protecting your capital.",
    minutes: 7,
  },
  {
    slug: "analyzing-signals",
    emoji: "📊",
    name: "Analyzing signals",
    title: "How to Analyze Trading Signals",
    line: "How to evaluate a signal before deciding to act on it.",
    minutes: 6,
  },
  {
    slug: "signal-tracking",
    emoji: "📈",
    name: "Signal tracking",
    title: "Signal Tracking Best Practices",
    line: "Monitor active signals and understand status updates.",
    minutes: 4,
  },
  {
    slug: "provider-profile",
    emoji: "⭐",
    name: "Provider profiles",
    title: "Building Your Signal Provider Profile",
    line: "Reading a provider profile and understanding performance metrics.",
    minutes: 5,
  },
  {
    slug: "trade-journal",
    emoji: "📔",
    name: "Trade journal",
    title: "Using the Trade Journal",
    line: "Using the built-in journal to track your own trades and improve.",
    minutes: 6,
  },
] as const;

/**
 * The union of the slugs above. It depends on "as const": without that, each slug would widen to
 * string and a misspelled one would compile. A new entry extends the type by itself, and removing
 * one turns the articles that still name it into compile errors. Take care with the first entry as
 * well, because the article page falls back to it when a lookup finds nothing.
 */
export type ArticleSlug = (typeof articles)[number]["slug"];
