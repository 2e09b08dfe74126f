/*
 * Keeps the journal's plans and their comparison table as plain data, apart from the markup that
 * shows them. The free plan is exported by itself because it is shown apart from the paid ones.
 * The table is written out by hand and not derived from the feature lists, so a feature that moves
 * to another plan has to be changed in both.
 */
import type { Address } from "~/core/locale/addresses";
import type { TableLine } from "~/site/content/feature-table";

/**
 * One plan, as a card shows it and as search engines are told of it.
 */
interface JournalPlan {
  /**
   * Also the React key in the list of paid plans, so it has to be unique there.
   */
  name: string;
  /** The plan's name for search engines. */
  offer: string;
  /**
   * Whole dollars for one month. Anything above 0 is also announced as out of stock to search
   * engines.
   */
  dollars: number;
  /**
   * Without it the card shows no badge.
   */
  badge?: string;
  /**
   * Left out for the free plan, whose card then skips the line.
   */
  audience?: string;
  /**
   * The small print under the price. It is free text, so a yearly price in it doesn't follow the
   * monthly one.
   */
  terms: string;
  /**
   * Shown in this order, each with a check mark.
   */
  features: string[];
  /**
   * The button's words come first, then where it leads.
   */
  action: [name: string, to: Address];
}

/**
 * Both paid plans lead to the same tab, so the address is kept once. Its type has the compiler
 * check it.
 */
const toPlans: Address = "/subscription/?tab=platform";

/**
 * Has neither badge nor audience, so its card goes straight from name to price.
 */
export const freeJournal: JournalPlan = {
  name: "Free Journal",
  offer: "Free Journal",
  dollars: 0,
  terms: "Always available, no credit card required",
  features: [
    "Unlimited journal entries",
    "Manual and signal-linked trades",
    "Entry, exit, stop loss, take profit",
    "Risk/reward calculations",
    "Execution tagging (followed / modified / ignored)",
    "Free-text notes",
    "Session tagging (Asia / London / NY)",
    "7-day overview (trades, win rate, P&L)",
  ],
  action: ["Open Your Journal", "/journal/"],
};

/**
 * Ordered from cheaper to dearer, as each plan's first feature builds on the one before. The
 * yearly price of Trader Pro is ten months' worth: 12 × 19 = 228, less 2 × 19 = 38, makes 190.
 */
export const paidJournals: JournalPlan[] = [
  {
    name: "Trader Pro",
    offer: "Trader Pro Journal",
    dollars: 19,
    badge: "Popular",
    audience: "For traders who want to improve",
    terms: "or $190/year (save 2 months)",
    features: [
      "Everything in Free",
      "Win rate by session (Asia / London / NY)",
      "Best trading hour and day analysis",
      "Execution quality scoring (0–100)",
      "Win rate: following vs deviating",
      "Provider-specific performance",
      "Behavioral pattern detection",
      "30 / 90 / all-time historical depth",
      "Equity curve and monthly breakdowns",
    ],
    action: ["Upgrade to Trader Pro", toPlans],
  },
  {
    name: "Provider Pro",
    offer: "Provider Pro Journal",
    dollars: 39,
    audience: "For signal providers who want to grow",
    terms: "Posting signals is always free",
    features: [
      "Everything in Trader Pro",
      "Subscriber conversion insights",
      "Signal effectiveness metrics",
      "Performance credibility indicators",
      "Audience behavior analytics",
      "Content optimization suggestions",
    ],
    action: ["Upgrade to Provider Pro", toPlans],
  },
];

/**
 * After the label come the cells for Free, Trader Pro and Provider Pro, in the order of the column
 * titles on the pricing page. Swapping columns there without swapping cells here would credit
 * features to the wrong plan. A text is a value to show, while true and false stand for included
 * and not included.
 */
export const journalMatrix: TableLine[] = [
  ["Journal entries", "Unlimited", "Unlimited", "Unlimited"],
  ["Trade details (entry, exit, SL, TP)", true, true, true],
  ["Execution tagging", true, true, true],
  ["Session tagging", true, true, true],
  ["Notes and annotations", true, true, true],
  ["7-day performance overview", true, true, true],
  ["Session-based analytics", false, true, true],
  ["Execution quality score", false, true, true],
  ["Provider performance breakdown", false, true, true],
  ["Behavioral pattern detection", false, true, true],
  ["Extended history (30/90/all)", false, true, true],
  ["Equity curve", false, true, true],
  ["Subscriber conversion insights", false, false, true],
  ["Signal effectiveness metrics", false, false, true],
];
