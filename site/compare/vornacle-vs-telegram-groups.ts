import { planPrices } from "~/core/backend/plan-prices.gen";
import type { Comparison } from "./comparison-page";

const { trader, pro, elite } = planPrices;

export const vornacleVsTelegramGroups: Comparison = {
  slug: "vornacle-vs-telegram-groups",
  title: "Vornacle vs Telegram Signal Groups — Honest Comparison",
  description:
    "In a chat group a losing signal can disappear. On Vornacle it stays in the record. What that changes for you, point by point.",
  summary:
    "Telegram signal groups are quick to join, but their results can't be checked and messages can be deleted. Vornacle follows every signal against the market and keeps losing ones in the provider's record.",
  label: "Honest Comparison",
  other: "Telegram Signal Groups",
  column: "Telegram Groups",
  lead: "Both bring you trade ideas. Only one of them shows you afterwards what became of all of them.",
  points: ["Every signal timestamped", "No deletable history", "Transparent provider rankings"],
  rows: [
    ["Verified performance data", "Results worked out by somebody other than the provider.", true, false],
    ["Provider can delete losing signals", "On Vornacle a signal stays once it has gone live.", false, true],
    ["Transparent drawdown tracking", "A profile's chart shows losing stretches, too.", true, false],
    ["Side-by-side provider comparison", "The same figures for all providers in one list.", true, false],
    ["Subscriber payment protection", "Our plans have a 7-day money-back guarantee.", true, false],
    ["Signal timestamping", "Our servers note when a signal came, went live and ended.", true, false],
    ["Free tier available", "You can look around without paying.", true, true],
    ["Risk management metrics", "Stop loss, risk level and risk-reward ratio on signals.", true, false],
  ],
  differences: {
    title: "Why Traders Switch from Telegram",
    cards: [
      ["No more deleted signals", "What has gone live can only be closed, and its result counts for good."],
      ["Real performance data", "Win rates come from the market price, not from screenshots of good days."],
      [
        "Protected payments",
        "You pay for a plan, not into a stranger's wallet after a private message, and have seven days to change your mind.",
      ],
      [
        "Compare before you commit",
        "All records are worked out in the same way, so that you can set them side by side.",
      ],
    ],
  },
  questions: [
    [
      "Is Vornacle better than Telegram signal groups?",
      "For judging providers, yes: results are followed against the market and can't be deleted. A chat group may be quicker for small talk, and Vornacle has groups for that, too.",
    ],
    [
      "Are Telegram trading signal groups safe?",
      "Some are run honestly. But nobody checks their results, names can be copied, and payments to a private wallet are gone once they are sent.",
    ],
    [
      "Why do traders switch from Telegram to Vornacle?",
      "Because they want to see the losses before they pay. Here they are part of every record.",
    ],
    [
      "Can I follow Telegram signal providers on Vornacle instead?",
      "If the provider publishes here, yes. Anybody with a sound trading history can apply, so feel free to tell yours.",
    ],
    [
      "Is Vornacle free?",
      `Following providers and their free signals is. Plans with more tools cost $${trader.usd}, $${pro.usd} and $${elite.usd} a month, and providers can charge for premium signals.`,
    ],
    [
      "How does Vornacle verify signal provider performance?",
      "Each signal is compared with the market price until it reaches its target or its stop loss. The record on the profile is made of these results.",
    ],
  ],
  disclosure:
    "Trading is risky, and you can lose all the money you trade with. Past performance says nothing certain about future results, on Vornacle, on Telegram or anywhere else.",
  moreQuestions: [
    ["Do I have to leave my Telegram groups?", "No. You can read both for a while and compare what you find."],
    [
      "How do I hear of new signals?",
      "By an alert in the app or the browser, and in the list of the providers you follow.",
    ],
    [
      "Can providers change a signal afterwards?",
      "Only while it waits for its entry, and followers are told. Once it is live, its levels stand, and it can only be closed.",
    ],
    ["Can I talk to a provider?", "Yes, by message, in their channel and in live streams, as far as they offer it."],
    [
      "What if somebody on Vornacle asks me for money in private?",
      "Don't pay, and report the profile. Neither our team nor a serious provider does that.",
    ],
    ["Does Vornacle trade for me?", "No. You decide about each signal and place the trade at your own broker."],
  ],
  action: {
    title: "Ready for Transparent Signals?",
    links: [
      ["Browse Verified Providers", "/marketplace/"],
      ["Get Started Free", "/get-started/"],
    ],
  },
  related: [
    ["how Vornacle works", "/how-vornacle-works/"],
    ["how providers are verified", "/provider-verification/"],
    ["is Vornacle legit", "/is-vornacle-legit/"],
    ["provider marketplace", "/marketplace/"],
  ],
};
