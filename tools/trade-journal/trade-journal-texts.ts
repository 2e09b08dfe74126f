/*
 * Holds the texts and links of the trade journal's page as one constant object, without any logic.
 * Steps and questions are pairs, the heading or question first and its text or answer second, and
 * they are kept in a fixed order. The ToolTexts type checks the shape of the object but not
 * whether its statements are true, so those have to be kept in step with the journal's code by
 * hand.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * Several answers describe what the code does and must change with it. Trades are kept in the
 * browser's storage, the statistics take in trades by the time they were logged rather than
 * closed, and one logged exactly seven days ago no longer counts. The formula for profit and loss
 * is that of the tests: a sell from 100 to 110 with size 2 brings -20, and a buy from 1.085 to
 * 1.09 with 100,000 units brings 500.
 */
export const tradeJournalTexts: ToolTexts = {
  path: "/trade-journal",
  name: "Trade Journal",
  title: "Free Trade Journal — Log & Track Your Trades",
  description:
    "Log trades, track your profit and loss and find your patterns. A free trade journal without sign-up, whose data stays in your browser.",
  keywords: "trade journal,free trading journal,trading log,forex trading journal,track trades,trade tracker",
  application: {
    description: "Keeps a journal of trades in the browser, with results, statistics and a CSV export.",
    hasAuthor: true,
  },
  summary:
    "The trade journal keeps your trades in your browser: what you traded, at which prices, and why. It reckons the result of each closed trade and shows how your last seven days went. It needs no sign-up, and your trades never leave your device.",
  hero: {
    label: "Free Tool",
    heading: "Trade Journal",
    lead: "Write down what you trade and why. After a few weeks you see which of your habits pay, and which cost you.",
    start: "Open the journal",
    further: ["Why keep a journal?", "/knowledge/trade-journal/"],
  },
  place: { id: "journal-tool", label: "Trade journal" },
  steps: [
    ["Log Your Trade", "Asset, direction and entry are enough. Stop, target and notes make it more useful."],
    ["Close It", "Type the price at which you got out, and the result is there."],
    ["Look Back", "Read your week at a glance, or export everything as CSV."],
  ],
  questions: [
    ["Is the trade journal free?", "Yes, without a limit on trades. You need no account either."],
    [
      "Where are my trades stored?",
      "In the storage of this browser, on this device. Nothing is sent to us, so we can't restore them either.",
    ],
    [
      "Can I lose my trades?",
      "If you clear this site's data in your browser, or use a private window, they are gone. Export them as CSV from time to time.",
    ],
    [
      "How is profit and loss calculated?",
      "The difference between exit and entry times your position size, turned round for a sell. Enter the size in units to get the amount in the price's currency.",
    ],
    [
      "What should I write in the notes?",
      "Why you entered, what you expected, and how you felt. Those are the things that you no longer know a month later.",
    ],
    [
      "Which period do the statistics cover?",
      "The trades that you logged in the last seven days. Older ones stay in your list and in the export.",
    ],
    [
      "Can I open the export in a spreadsheet?",
      "Yes. It is a CSV file with one line for each trade, which all common spreadsheets read.",
    ],
    [
      "What does the journal of a Vornacle account add?",
      "It is there on all your devices, knows the signals that you followed, and shows longer periods.",
    ],
  ],
  callToAction: {
    title: "Journal Signals, Too",
    text: "With an account, the signals that you follow find their way into your journal, and you see which providers suit you.",
  },
  related: [
    "/tools/position-size-calculator",
    "/tools/risk-reward-calculator",
    "/tools/profit-calculator",
    "/tools/drawdown-calculator",
  ],
};
