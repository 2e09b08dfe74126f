import type { Comparison } from "./comparison-page";

export const vornacleVsCopyTrading: Comparison = {
  slug: "vornacle-vs-copy-trading",
  title: "Vornacle vs Copy Trading — Signals vs Copy Trading Compared",
  description:
    "Copy trading repeats somebody else's trades in your account. Signals leave the decision to you. What speaks for each of them.",
  summary:
    "With copy trading, another person's trades are repeated in your account automatically. On Vornacle you see trade ideas with their results and decide about each of them yourself. No broker connection is needed.",
  label: "Signals vs Copy Trading",
  other: "Copy Trading",
  lead: "Both let you profit from what others know. They differ in who decides, and in where your money is.",
  points: ["No broker connection required", "You keep full execution control", "Transparent subscription pricing"],
  rows: [
    ["You control trade execution", "You decide about every single trade.", true, false],
    ["No broker connection required", "You can use it beside any broker.", true, false],
    ["Automatic trade execution", "Trades appear in your account without a decision of yours.", false, true],
    ["Verified provider performance", "Results come from the market or from real accounts.", true, true],
    ["Provider ranking system", "You can sort providers by results.", true, true],
    ["Control over position sizing", "Copying mostly offers a factor or an upper limit.", true, "Partial"],
    ["Free tier available", "You can look around without paying.", true, true],
    ["Multi-asset support", "Forex, crypto, stocks and more.", true, true],
  ],
  differences: {
    title: "Key Differences",
    cards: [
      ["Signals vs copy trading", "A signal waits for your decision. A copied trade is there before you have seen it."],
      [
        "Capital remains in your control",
        "Your money stays with your own broker, and nobody else's trade can touch it.",
      ],
      [
        "Transparency approach",
        "A signal shows its stop loss and its targets before the outcome is known. A copied account mostly shows what has been done.",
      ],
      [
        "Monetization model",
        "On Vornacle you pay a fixed price by the month. Copy trading is often paid by spreads or by a share of profits.",
      ],
    ],
  },
  choice: [
    [
      "want to understand a trade before you take it",
      "want to set the size of each trade yourself",
      "want to keep your broker",
      "can look at your phone during the day",
    ],
    [
      "have no time to look at single trades",
      "accept that losses come without your doing",
      "are ready to connect your account",
      "watch the copied trader's risk regularly",
    ],
  ],
  questions: [
    [
      "What is the difference between Vornacle and copy trading?",
      "Copy trading repeats another person's trades in your account. Vornacle shows you ideas, and nothing happens in your account unless you act.",
    ],
    [
      "Is Vornacle copy trading?",
      "No. The optional add-on for MetaTrader 5 places no orders either: so far it only tries the connection.",
    ],
    [
      "Which is safer, signals or copy trading?",
      "Neither is safe. With signals you can skip a trade that is too risky for you and set its size. With copy trading you have to rely on the other person's risk, and on the limits that the service offers.",
    ],
    [
      "Can I use Vornacle and copy trading together?",
      "Yes. They don't get in each other's way. Just remember that the risks in your account add up.",
    ],
    [
      "Which platform has better providers?",
      "That can't be said in general. Look at long records with wins and losses, on whichever platform you compare.",
    ],
  ],
  action: {
    title: "Try Signal-Based Trading",
    links: [
      ["Explore Providers", "/marketplace/"],
      ["Get Started Free", "/get-started/"],
    ],
  },
};
