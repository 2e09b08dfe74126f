/*
 * Holds the wording of the risk-reward calculator's page as plain data: titles and descriptions,
 * the introduction, the steps, the questions with their answers, and links to further pages.
 * `ToolTexts` prescribes the shape, so a missing required text shows up when types are checked.
 * Steps and questions are pairs whose order matters, with the heading or question first and its
 * explanation second.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * Several texts state results and rules of the calculation, and have to change together with it.
 * In the summary the risk is 1.08500 - 1.08200 = 0.003 and the reward 0.007, hence 1:2.33 and 1 /
 * (1 + 2.33) = 30%; the first row of the tests checks the same trade. An expected value of +$0.50
 * is what 1:2 brings at 50% wins: 0.5 × 2 - 0.5. The answers also promise that each target is
 * weighed alone and that costs are left out, as `resultOf` does, and "up to three targets" matches
 * the slots of the tool.
 */
export const riskRewardTexts: ToolTexts = {
  path: "/tools/risk-reward-calculator",
  name: "Risk-Reward Calculator",
  title: "Risk-Reward Calculator — Free R:R & Breakeven Calculator",
  description:
    "Calculate the risk-reward ratio of a trade with up to three targets, the win rate it needs to break even, and its expected value. Free and without sign-up.",
  keywords:
    "risk reward calculator,risk reward ratio,r:r calculator,breakeven win rate,expected value trading,take profit calculator",
  application: {
    description: "Shows the risk-reward ratio, the breakeven win rate and the expected value of a trade.",
  },
  summary:
    "The risk-reward calculator compares what a trade may lose with what it may win. Buying at 1.08500 with a stop at 1.08200 and a target at 1.09200 has a ratio of 1:2.33, which breaks even at a win rate of 30%. It needs no sign-up and runs in your browser.",
  hero: {
    label: "Free Calculator",
    heading: "Risk-Reward Calculator",
    lead: "See whether a trade is worth its risk. Enter entry, stop and up to three targets; ratio and breakeven win rate follow with every key.",
    start: "Use the calculator",
    further: ["Position size calculator", "/tools/position-size-calculator/"],
  },
  place: { id: "risk-reward-tool", label: "Risk-reward calculator" },
  steps: [
    ["Enter Entry & Stop", "The side of the stop tells whether you buy or sell."],
    ["Add Your Targets", "One take profit is enough; two more can follow."],
    ["Read Your Ratio", "See how often you must win, and what each win rate brings."],
  ],
  questions: [
    [
      "What is a risk-reward ratio?",
      "It compares the distance to your stop with the distance to your target. At 1:2 you may win twice what you may lose.",
    ],
    [
      "What is a good risk-reward ratio?",
      "Many traders look for 1:2 or more. A lower one can earn, too, if you win often enough: at 1:1 you need more than half of your trades.",
    ],
    [
      "How is the breakeven win rate calculated?",
      "Divide 1 by 1 plus the ratio. At 1:2 that is 1 ÷ 3, so that one win in three trades makes up for the two losses.",
    ],
    [
      "What does expected value mean?",
      "What a trade brings on average if you repeat it many times. +$0.50 per risked dollar means $50 for each $100 at risk, wins and losses together.",
    ],
    [
      "Should I always aim for the highest ratio?",
      "No. A target that is far away is reached less often. Ratio and win rate belong together; look at the expected value.",
    ],
    [
      "How do several take-profit targets work?",
      "You close a part of the position at each of them. This calculator weighs every target by itself, as if the whole position were closed there.",
    ],
    [
      "Does the ratio include spread and commission?",
      "No. They make the risk a little larger and the reward a little smaller, which matters most when stop and target are close.",
    ],
    [
      "Does the ratio tell me how much to trade?",
      "No. It tells whether a trade is worth its risk. How many lots that risk allows is what the position size calculator is for.",
    ],
  ],
  callToAction: {
    title: "Find Signals with Room to Win",
    text: "Signals on Vornacle show their stop and targets from the start, and providers their verified win rate. Together they tell you what to expect.",
  },
  related: [
    "/tools/position-size-calculator",
    "/tools/profit-calculator",
    "/tools/prop-firm-calculator",
    "/trade-journal",
  ],
};
