/*
 * Supplies the wording of the position size calculator's page as one constant, from the search
 * texts to the links at the end. It is plain data, checked by the compiler against ToolTexts. Its
 * worked examples are fixed prose that has to agree with positionSizeOf and with the instruments'
 * pip and contract sizes. A change to either calls for reading the summary and the answers again.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * The examples can be recalculated. In the summary, 2% of $10,000 is $200, and 200 / (50 pips ×
 * $10) = 0.40 lots. For the small account, 1% of $500 is $5, and 5 / (50 × 10) = 0.01 lots. Ten
 * losses compound: 0.99 to the tenth power leaves about 90.4% of the account, 0.95 to the tenth
 * about 59.9%. The coin example has no pips: 100 / 500 = 0.2. Unlike the pip calculator's texts,
 * howTo has a name but no steps of its own, and application has no name. The related paths leave
 * out this page's own.
 */
export const positionSizeTexts: ToolTexts = {
  path: "/tools/position-size-calculator",
  name: "Position Size Calculator",
  title: "Position Size Calculator — Free Lot Size Calculator",
  description:
    "Calculate the correct lot size from your account balance, risk percentage and stop loss. Free and without sign-up.",
  keywords:
    "position size calculator,lot size calculator,forex position size,risk per trade,position sizing,stop loss calculator",
  application: {
    description: "Calculates how many lots to trade so that a stop-out costs a chosen share of the account.",
    hasAuthor: true,
  },
  summary:
    "The position size calculator tells how many lots to trade so that your stop loss costs only what you chose to risk. With $10,000, a risk of 2% and a stop 50 pips away, that is 0.40 lots of EUR/USD. It needs no sign-up and runs in your browser.",
  hero: {
    label: "Free Calculator",
    heading: "Position Size Calculator",
    lead: "Find the lot size that keeps a losing trade as small as you planned. Enter your balance, your risk and your stop; the size follows with every key.",
    start: "Use the calculator",
    further: ["Risk management basics", "/knowledge/risk-management/"],
  },
  place: { id: "position-size-tool", label: "Position size calculator" },
  steps: [
    ["Enter your account balance", "Type what is in your trading account, and choose its currency."],
    ["Set your risk percentage", "Choose the share of the balance that this one trade may lose."],
    ["Enter entry and stop loss prices", "Their distance decides how much a lot would lose."],
    ["Read your position size", "Copy the lots into your broker's order form."],
  ],
  howTo: { name: "How to Calculate Your Position Size" },
  questions: [
    [
      "What is position sizing in trading?",
      "Deciding how much to buy or sell, so that a trade that goes wrong costs an amount you accepted beforehand.",
    ],
    [
      "How much should I risk per trade?",
      "Many traders stay at 1% to 2% of their account. At 1%, ten losses in a row cost a little under 10%; at 5% they cost about 40%.",
    ],
    [
      "What is the formula for position size?",
      "Account balance × risk percentage, divided by the distance to your stop in pips × the value of a pip per lot. The result is in lots.",
    ],
    [
      "Why is position sizing more important than win rate?",
      "Even a strategy that wins often has losing streaks. If your positions are too large, one streak ends the account before the wins can come.",
    ],
    [
      "How do I calculate position size for crypto trading?",
      "Divide the amount you risk by the distance between entry and stop. Risking $100 with a stop $500 below the entry, you buy 0.2 coins. This calculator covers currency pairs and metals.",
    ],
    [
      "What position size should I use with a small account?",
      "The same share as with a large one. With $500 and 1% risk, a stop 50 pips away allows 0.01 lots of EUR/USD, the smallest size at most brokers.",
    ],
    [
      "What is the difference between position size and leverage?",
      "The position size decides what you win or lose. Leverage decides how much of your money the broker holds while the trade is open.",
    ],
    [
      "Should I adjust position size for volatile markets?",
      "Yes, and the formula does it for you: in a volatile market the stop belongs further away, and the size shrinks accordingly.",
    ],
  ],
  callToAction: {
    title: "Use Your Size on Verified Signals",
    text: "Signals on Vornacle name their entry and stop from the start. Type both in here, and you know what to trade before you follow one.",
  },
  related: [
    "/tools/pip-calculator",
    "/tools/risk-reward-calculator",
    "/tools/profit-calculator",
    "/tools/margin-calculator",
  ],
};
