/*
 * Supplies the wording of the profit calculator's page as a single constant and computes nothing.
 * The ToolTexts type fixes its shape, so the compiler reports a missing or misspelt part. Steps
 * are pairs of heading and text, questions are pairs of question and answer, and related pages are
 * given by path alone.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * Several sentences quote results of profitOf and have to change with it. One lot of EUR/USD from
 * 1.085 to 1.09 is a difference of 0.005, times 100,000 units $500; a mini lot is a tenth of that
 * and a micro lot a hundredth. Gold from 2350 to 2360 is 10 times 100 ounces, so $1,000. The
 * answer on brokers rests on the conversion through inDollars, and the one on sell trades on the
 * swapped subtraction. If contract sizes or the way of converting change, these answers become
 * wrong without any type error.
 */
export const profitTexts: ToolTexts = {
  path: "/tools/profit-calculator",
  name: "Profit & Loss Calculator",
  title: "Profit Calculator — Free Forex P&L Calculator",
  description:
    "Calculate the profit or loss of a forex or metal trade in pips, in money and as a share of your balance. Free and without sign-up.",
  keywords:
    "profit calculator,forex profit calculator,p&l calculator,trading profit calculator,loss calculator,pips to dollars",
  application: {
    description: "Tells what a buy or sell position gains or loses between its entry and its exit price.",
  },
  summary:
    "The profit calculator tells what a trade gains or loses in pips, in money and in percent. Buying one lot of EUR/USD at 1.085 and closing it at 1.09 brings 50 pips, or $500. It needs no sign-up and runs in your browser.",
  hero: {
    label: "Free Calculator",
    heading: "Profit & Loss Calculator",
    lead: "See what a trade brings before you place it, or check what it brought. Enter pair, size, entry and exit; the result follows with every key.",
    start: "Use the calculator",
    further: ["Position size calculator", "/tools/position-size-calculator/"],
  },
  place: { id: "profit-tool", label: "Profit and loss calculator" },
  steps: [
    ["Choose Pair & Direction", "Pick what you trade, and whether you buy or sell it."],
    ["Enter Prices & Size", "Type your entry, your exit and the lots between them."],
    ["Read Your Result", "Profit or loss appears in pips and in your account currency."],
  ],
  questions: [
    [
      "How is profit calculated in forex?",
      "Take the difference between exit and entry, multiply it by the units of your position, and convert the result into the currency of your account.",
    ],
    [
      "How do I calculate the profit of a sell trade?",
      "The other way round: entry minus exit. A sell earns when the price falls, and loses when it rises.",
    ],
    [
      "How much are 50 pips worth?",
      "With one standard lot of EUR/USD $500, with a mini lot $50, with a micro lot $5. For pairs that aren't quoted in dollars it depends on the rate.",
    ],
    [
      "Does the result include spread, commission and swap?",
      "No. Brokers charge them differently. Subtract them from the result, above all for short trades and for those held overnight.",
    ],
    [
      "Why does my broker show a slightly different profit?",
      "This calculator converts currencies at fixed, approximate rates. Your broker uses the rate of the moment at which the trade closes.",
    ],
    [
      "Does leverage change my profit?",
      "No. It changes how much margin the trade takes. Profit and loss depend on the size of the position and on the price.",
    ],
    [
      "How do I calculate profit for gold (XAU/USD)?",
      "One lot is 100 ounces here, so each dollar in the price of gold is worth $100 per lot. From 2350 to 2360 that makes $1,000.",
    ],
    [
      "What does the percentage of balance tell me?",
      "How much the trade moves your account. The same $100 is 1% of $10,000 and 10% of $1,000, and only one of them is easy to bear.",
    ],
  ],
  callToAction: {
    title: "Know What a Signal Can Bring",
    text: "Signals on Vornacle name entry, stop and targets. Put them in here to see both the gain and the loss in money before you follow.",
  },
  related: [
    "/tools/pip-calculator",
    "/tools/position-size-calculator",
    "/tools/risk-reward-calculator",
    "/trade-journal",
  ],
};
