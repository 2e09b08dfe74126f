import type { Comparison } from "./comparison-page";

export const vornacleVsMyfxbook: Comparison = {
  slug: "vornacle-vs-myfxbook",
  title: "Vornacle vs MyFXBook — Platform Comparison for Traders",
  description:
    "MyFXBook analyzes trading accounts, Vornacle is a marketplace for trading signals. What each does well, and how they go together.",
  summary:
    "MyFXBook tracks and analyzes trading accounts. Vornacle is a marketplace for single trading signals with providers, subscriptions and alerts. The two complement each other: Vornacle looks at the MyFXBook account of everybody who applies as a provider.",
  label: "Platform Comparison",
  other: "MyFXBook",
  lead: "One shows how a trading account has done. The other shows trade ideas while they can still be acted on.",
  points: ["Independent feature comparison", "Based on public platform docs", "Updated 2026"],
  rows: [
    ["Built-in signal marketplace", "A place to find providers, follow them and subscribe.", true, "Partial"],
    ["Provider performance verification", "Results that don't rest on the provider's word.", true, true],
    ["Subscription & payment system", "Providers can charge for their signals on the platform.", true, false],
    ["Provider ranking by performance", "One order for all providers, made from results.", true, "Partial"],
    ["Real-time signal notifications", "An alert when a signal is published, goes live or ends.", true, false],
    ["Personal trade tracking", "Vornacle keeps a journal, MyFXBook analyzes whole accounts.", "Partial", true],
    ["Community forums", "Rooms to talk about markets and methods.", true, true],
    ["Free trading tools (calculators)", "For position size, margin, risk and more.", true, "Partial"],
  ],
  differences: {
    title: "Key Differences",
    cards: [
      [
        "Signal-first vs tracking-first",
        "Vornacle begins with an idea and follows it to its end. MyFXBook begins with an account and works out what has happened in it.",
      ],
      [
        "Curated marketplace vs open community",
        "Providers on Vornacle apply and are reviewed. On MyFXBook anybody can publish an account.",
      ],
      [
        "Built-in monetization for providers",
        "On Vornacle providers set a price for their subscription and can receive tips in live streams.",
      ],
      [
        "Signal-level vs account-level tracking",
        "An account shows the sum of everything. A signal shows a single decision with its entry, stop loss and targets.",
      ],
    ],
  },
  questions: [
    [
      "What is the difference between Vornacle and MyFXBook?",
      "Vornacle is a marketplace for trading signals that you can act on. MyFXBook is above all a service that tracks and analyzes trading accounts.",
    ],
    [
      "Does MyFXBook have a signal marketplace?",
      "In part. It shows public accounts and their statistics, but it isn't built around single signals with an entry, a stop loss and targets.",
    ],
    [
      "Is Vornacle more reliable than MyFXBook for finding signal providers?",
      "They check different things. MyFXBook verifies accounts, and Vornacle follows each signal against the market. We also look at the MyFXBook account of everybody who applies as a provider.",
    ],
    ["Can I use both Vornacle and MyFXBook?", "Yes: Vornacle for ideas, and MyFXBook to analyze your own account."],
    [
      "Which platform is better for signal providers?",
      "Vornacle, if you want to publish signals and earn from subscribers. You need a MyFXBook account anyway, because the application asks for your trading history there.",
    ],
  ],
  action: {
    title: "Try Vornacle Free",
    links: [
      ["Explore the Marketplace", "/marketplace/"],
      ["Get Started Free", "/get-started/"],
    ],
  },
};
