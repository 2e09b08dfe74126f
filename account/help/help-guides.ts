/*
 * Describes the guides that the help page links to, as plain data without any logic.
 * matchingGuides searches the titles and descriptions and returns hits in the order of this list,
 * which makes the order matter beyond looks.
 */
import type { Address } from "~/core/locale/addresses";

export interface HelpGuideLink {
  title: string;
  /**
   * Counts in the search: "journal" finds the guide on signal tracking through this text alone, as
   * its title lacks the word.
   */
  description: string;
  emoji: string;
  /**
   * Has to satisfy Address, the type that the links of the community section use as well.
   */
  href: Address;
}

/** The first three are the quick start. */
export const helpGuides: HelpGuideLink[] = [
  {
    title: "Getting Started with Vornacle",
    description: "From your first login to the first provider you follow and the first signal in your feed.",
    emoji: "🚀",
    href: "/knowledge/getting-started",
  },
  {
    title: "Understanding Risk Management",
    description: "How much to risk on one trade, where a stop belongs, and how to survive a losing streak.",
    emoji: "🛡️",
    href: "/knowledge/risk-management",
  },
  {
    title: "How to Analyze Trading Signals",
    description: "Read entry, stop and targets, and judge whether a signal is worth its risk before you act on it.",
    emoji: "📊",
    href: "/knowledge/analyzing-signals",
  },
  {
    title: "Signal Tracking Best Practices",
    description: "What to track, which alerts to keep, and how tracked signals end up in your journal.",
    emoji: "📈",
    href: "/knowledge/signal-tracking",
  },
  {
    title: "Building Your Provider Profile",
    description: "What followers look at first, and how to earn their trust with an honest record.",
    emoji: "⭐",
    href: "/knowledge/provider-profile",
  },
  {
    title: "Using the Trade Journal",
    description: "Turn closed trades into lessons, with notes on how you traded and on your mistakes.",
    emoji: "📓",
    href: "/knowledge/trade-journal",
  },
];
