/*
 * Holds the list of tools from which the hub page takes its cards, its summary and its structured
 * data. The order of the array is the order in which the names are joined and the positions are
 * numbered, so moving an entry changes both. The summary in `tools-hub.tsx` spells out the number
 * of tools as a word, which has to be changed by hand when an entry is added or removed.
 */
import type { ToolPath } from "../catalogue";

interface DirectoryEntry {
  /**
   * Starts with a slash, because the hub appends it directly to the site's origin. The type lets
   * through only paths that `ToolPath` allows, and these need not lie below /tools, as the trade
   * journal shows.
   */
  path: ToolPath;
  name: string;
  /**
   * Serves twice: it goes to the card and is the description of the tool in the structured data,
   * so it has to be plain text.
   */
  line: string;
  pill?: string;
}

/** All tools, with the texts of the page that lists them. */
export const directory: DirectoryEntry[] = [
  {
    path: "/tools/pip-calculator",
    name: "Pip Calculator",
    line: "Calculate the value of a pip for any currency pair, lot size, and account currency.",
  },
  {
    path: "/tools/position-size-calculator",
    name: "Position Size Calculator",
    line: "Determine the exact lot size based on your account balance, risk percentage, and stop loss distance.",
    pill: "Most Used",
  },
  {
    path: "/tools/market-hours",
    name: "Forex Market Hours",
    line: "Live session timer showing which markets are open, overlaps, and countdowns to next sessions.",
  },
  {
    path: "/tools/prop-firm-calculator",
    name: "Prop Firm Challenge Planner",
    line: "Plan your funded account challenge. Set targets, calculate daily goals, and simulate scenarios.",
    pill: "Unique",
  },
  {
    path: "/tools/profit-calculator",
    name: "Profit & Loss Calculator",
    line: "Calculate profit or loss for any trade — enter pair, lot size, entry and exit prices.",
  },
  {
    path: "/tools/risk-reward-calculator",
    name: "Risk-Reward Calculator",
    line: "Visualize your risk-reward ratio. See breakeven win rate needed and expected value per trade.",
  },
  {
    path: "/tools/margin-calculator",
    name: "Margin Calculator",
    line: "Calculate required margin for any position based on pair, lot size, and leverage.",
  },
  {
    path: "/tools/drawdown-calculator",
    name: "Drawdown Calculator",
    line: "See how consecutive losses affect your account. Understand recovery requirements and survival probability.",
  },
  {
    path: "/tools/trading-budget-planner",
    name: "Trading Budget Planner",
    line: "Plan your trading capital allocation. Set aside what you can afford and build a sustainable trading budget.",
  },
  {
    path: "/tools/compound-calculator",
    name: "Compound Growth Calculator",
    line: "Project your account growth over time with compounding returns. See monthly milestones and equity curves.",
  },
  {
    path: "/trade-journal",
    name: "Trade Journal",
    line: "Log every trade, track P&L, and identify patterns. Free forever — your data stays in your browser.",
  },
];
