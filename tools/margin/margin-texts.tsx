/*
 * Supplies the words of the margin calculator's page as one object: metadata, introduction, steps,
 * article, questions and links. It computes nothing, so the figures in its sentences are fixed
 * copies of what the calculator would show. They depend on the tables in `margin-pairs.ts` and on
 * the choices in `margin-calculator-tool.tsx`, and have to be checked by hand whenever those
 * change. The article is the one part written as JSX, because its cards are laid out by
 * `CardGrid`.
 */
import { CardGrid } from "~/site/content/text-blocks";
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * The example of one lot of EUR/USD rests on the table's rate of 1.085: 100,000 × 1.085 is
 * 108,500, which makes 1,085 at 1:100 and 217 at 1:500. A new rate changes the amounts in the
 * summary and in the formula card. The 0.2% in the leverage card is 1 / 500, the move that equals
 * the whole margin at that leverage. "20+ currency pairs" fits the 25 pairs in the table besides
 * the two metals, and the steps repeat the calculator's lot presets and range of leverage.
 */
export const marginTexts: ToolTexts = {
  path: "/tools/margin-calculator",
  name: "Margin Calculator",
  title: "Margin Calculator — Free Forex Margin & Leverage Calculator",
  description:
    "Calculate the margin and the leverage of forex trades for 20+ currency pairs: required margin, free margin and margin level. Free and without sign-up.",
  keywords:
    "margin calculator,forex margin calculator,leverage calculator,required margin,free margin,margin level,margin call",
  application: {
    name: "Vornacle Margin Calculator",
    description: "Calculates the margin that a broker holds for a forex position, and what remains free of a balance.",
  },
  summary:
    "Margin is the deposit that a broker holds while a leveraged trade is open. It is the lot size times the contract size times the exchange rate, divided by the leverage: one lot of EUR/USD at 1:100 takes about $1,085. A margin call is the broker's warning that an account's funds no longer cover the margin of its trades.",
  hero: {
    label: "Free Calculator",
    heading: "Margin Calculator",
    lead: "Calculate the exact margin required for any forex trade. Choose your pair, lot size, and leverage to see how much collateral you need before entering a position.",
    start: "Use the calculator",
    further: ["Position size calculator", "/tools/position-size-calculator/"],
  },
  place: { id: "margin-tool", label: "Margin calculator" },
  steps: [
    ["Select Pair & Leverage", "Choose from 20+ currency pairs and pick your leverage ratio from 1:10 to 1:500."],
    [
      "Set Position Size",
      "Enter your lot size or tap a preset for micro (0.01), mini (0.10), or standard (1.00) lots.",
    ],
    ["Read Your Margin", "See the required margin, notional value, margin ratio, and margin level instantly."],
  ],
  article: {
    title: "Understanding Margin & Leverage",
    text: (
      <CardGrid
        cards={[
          [
            "What Is Margin?",
            "Margin is a security deposit, not a fee. Your broker sets it aside while the trade is open and releases it when you close it.",
          ],
          [
            "How Does Leverage Work?",
            "At 1:100 you control $100,000 with $1,000 of your own. It works both ways: at 1:500 a move of 0.2% against you uses up the whole margin.",
          ],
          [
            "The Margin Formula",
            "Required margin = lot size × contract size × exchange rate ÷ leverage. One lot of EUR/USD takes $1,085.00 at 1:100, and $217.00 at 1:500.",
          ],
          [
            "Margin Calls & Stop-Outs",
            "Below a margin level of 100% brokers usually send a margin call. At the stop-out level, commonly 20–50%, they begin to close your trades.",
          ],
        ]}
      />
    ),
  },
  questions: [
    [
      "What is margin in forex trading?",
      "It is the part of your balance that the broker holds as security for an open trade. You get it back when the trade closes, less what the trade has lost.",
    ],
    [
      "What is leverage in forex?",
      "Leverage lets you open a position that is larger than your deposit. At 1:100 each dollar of margin carries a hundred dollars of position, and their gains and losses.",
    ],
    [
      "How is required margin calculated?",
      "Multiply the lots by the contract size and the exchange rate, then divide by the leverage. The result is converted into the currency of your account.",
    ],
    [
      "What is a margin call?",
      "A warning from your broker that your funds no longer cover the margin of your open trades. You can add money or close trades; if neither happens, the broker closes them.",
    ],
    [
      "What is the difference between used margin and free margin?",
      "Used margin is what your open trades hold back. Free margin is the rest: it absorbs losses and is what you can open further trades with.",
    ],
    [
      "What is margin level and why does it matter?",
      "It is your funds divided by the used margin, in percent. Brokers act on it: at 100% nothing is left to open a trade with, and somewhat lower your trades are closed.",
    ],
    [
      "What leverage should beginners use?",
      "Little: 1:10 to 1:30 leaves room for mistakes. What you risk on a trade depends on its size and its stop, though, so settle those first.",
    ],
    [
      "How does margin work for multiple open positions?",
      "The margins add up, and all trades draw on the same free margin. One large loss can therefore lead to a margin call for trades that are doing well.",
    ],
  ],
  callToAction: {
    title: "Size Your Trades with Confidence",
    text: "You know what a position ties up. Use it with verified signals that name their entry, stop and targets before you commit any margin.",
  },
  related: ["/tools/pip-calculator", "/tools/position-size-calculator", "/tools/profit-calculator"],
};
