/*
 * Supplies the wording of the pip calculator's page as a single constant: address, search texts,
 * introduction, two sets of steps, questions with answers, a closing call and links to related
 * pages. There is no logic here, and the compiler checks the shape against ToolTexts. The amounts
 * in the prose are typed by hand, so they don't follow when pip sizes, contract sizes or the
 * formula in pipValueOf change. The tests beside the calculation cover the numbers that it
 * returns, not the sentences that quote them.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * The quoted amounts come from pip size × units, in the pair's second currency. For EUR/USD a
 * standard lot gives 0.0001 × 100,000 = $10, a mini lot of 10,000 units $1 and a micro lot of
 * 1,000 units $0.10; gold gives 0.01 × 100 ounces = $1. The stop example builds on the first: 30
 * pips × $10 = $300. Order matters in the pairs of strings: a step is title then text, a question
 * is question then answer. The claim of 20+ pairs stands both in the description and in the first
 * step, so change both together.
 */
export const pipTexts: ToolTexts = {
  path: "/tools/pip-calculator",
  name: "Pip Calculator",
  title: "Pip Calculator — Free Forex Pip Value Calculator",
  description:
    "Calculate the exact value of a pip for any currency pair, lot size and account currency. Free, instant, no sign-up, with 20+ forex pairs.",
  keywords:
    "pip calculator,pip value calculator,forex pip calculator,pip value,what is a pip worth,lot size pip value,gold pip value",
  application: {
    name: "Vornacle Pip Calculator",
    description: "Tells what one pip is worth for a currency pair, a lot size and an account currency.",
  },
  summary:
    "The pip calculator tells what one pip is worth in your account currency. A pip is 0.0001 for most pairs and 0.01 for pairs with the yen. Its value depends on the pair, the lot size and the account currency: with one standard lot of EUR/USD one pip is worth $10.",
  hero: {
    label: "Free Calculator",
    heading: "Pip Calculator",
    lead: "Instantly calculate the monetary value of a pip for any currency pair, lot size, and account currency. Know your risk before you trade.",
  },
  steps: [
    ["Choose Your Pair", "Select from 20+ major, minor, and exotic currency pairs."],
    ["Set Lot Size", "Enter your position size or tap a quick-select preset."],
    ["Read Pip Value", "Get the pip value in your account currency instantly."],
  ],
  howTo: {
    name: "How to Calculate Pip Value",
    steps: [
      ["Select your currency pair", "Choose the pair that you trade. It decides how large a pip is."],
      ["Enter your lot size", "Type the size of your position in lots, or tap a preset."],
      ["Read your pip value", "The value of one pip in your account currency appears at once."],
    ],
  },
  questions: [
    [
      "What is a pip in forex trading?",
      "A pip is the usual unit for the movement of a currency pair. For most pairs it is the fourth decimal, 0.0001. For pairs quoted in yen it is the second, 0.01.",
    ],
    [
      "How is pip value calculated?",
      "Multiply the pip size by the units of your position. That gives the value in the pair's second currency, which is then converted into the currency of your account.",
    ],
    [
      "Does pip value change with the exchange rate?",
      "It stays the same while the pair's second currency is that of your account, as with EUR/USD in a dollar account. In all other cases it moves with the rate between the two.",
    ],
    [
      "What is the difference between a pip and a pipette?",
      "A pipette is a tenth of a pip. Brokers that quote EUR/USD with five decimals show pipettes in the last one.",
    ],
    [
      "How many pips is a standard lot worth?",
      "A lot isn't worth a number of pips; it decides what each pip is worth. With a standard lot of 100,000 units one pip of EUR/USD is $10, with a mini lot $1, with a micro lot $0.10.",
    ],
    [
      "How do I calculate pip value for gold (XAU/USD)?",
      "This calculator takes a pip of gold as 0.01 and a lot as 100 ounces, so that one pip is worth $1 per lot. Some brokers count 0.10 as a pip: check the contract of yours.",
    ],
    [
      "Why is pip value important for risk management?",
      "It turns the distance to your stop into money. A stop 30 pips away costs $300 at $10 a pip, and only then can you say whether that is a risk you want.",
    ],
    [
      "Are pip values the same across all forex brokers?",
      "For the usual pairs and lots they are. Contracts for metals differ from broker to broker, and the rate used for the conversion can differ slightly.",
    ],
  ],
  callToAction: {
    title: "Trade Smarter with Real Signals",
    text: "You know what a pip is worth. Use it with signals whose entry, stop and targets are known from the start, from providers with a verified record.",
  },
  related: [
    "/tools/position-size-calculator",
    "/tools/profit-calculator",
    "/tools/margin-calculator",
    "/trade-journal",
  ],
};
