/*
 * Supplies the wording of the challenge planner's page as a single constant, from search
 * description to questions and related pages. It holds no logic; the ToolTexts type makes sure
 * that no required part is absent. What the type can't check is whether the explanations still fit
 * the calculation, since they describe the planner's method and quote its results in plain
 * sentences.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * The summary is a worked example with the same values that the tool starts with. A trade risks 1%
 * of $100,000, so $1000; at 2:1 and 55% it brings 1100 - 450 = $650 on average, and 60 trades in
 * 30 days make $39,000 against a target of $8,000. The answers also state the 80% limit from
 * verdictOn, the fixed risk of 1% and the ten losses that fit into a drawdown of 10%. Whoever
 * changes those rules or the starting values has to adjust these sentences by hand.
 */
export const propFirmTexts: ToolTexts = {
  path: "/tools/prop-firm-calculator",
  name: "Prop Firm Challenge Planner",
  title: "Prop Firm Calculator — Free Challenge Planner",
  description:
    "Plan your funded account challenge: daily targets, risk per trade and whether your win rate and risk-reward ratio can reach the profit target. Free and without sign-up.",
  keywords:
    "prop firm calculator,funded account calculator,prop firm challenge,challenge planner,profit target calculator,max drawdown",
  application: {
    description:
      "Compares the rules of a funded-account challenge with a trading strategy and shows whether the target can be reached.",
  },
  summary:
    "The prop firm challenge planner tells whether your strategy can reach the profit target of a funded-account challenge. With $100,000, a target of 8%, two trades a day, a ratio of 2:1 and a win rate of 55%, you can expect $39,000 in 30 days, where $8,000 are needed. It needs no sign-up and runs in your browser.",
  hero: {
    label: "Free Planner",
    heading: "Prop Firm Challenge Planner",
    lead: "Do the math before you pay for a challenge. Enter its rules and how you trade, and see what to expect.",
    start: "Plan your challenge",
    further: ["Drawdown calculator", "/tools/drawdown-calculator/"],
  },
  place: { id: "prop-firm-tool", label: "Prop firm challenge planner" },
  steps: [
    ["Enter the Rules", "Account size, profit target and loss limits stand in the firm's description."],
    ["Describe Your Trading", "Trades per day, risk-reward ratio and win rate, best taken from your journal."],
    ["Read Your Plan", "See what to expect, what each day must bring, and how many losses you survive."],
  ],
  questions: [
    [
      "What is a prop firm challenge?",
      "A test that a trading firm sells. Reach a profit target without breaking the loss limits, and you may trade an account of the firm and keep a share of the profit.",
    ],
    [
      "How does the planner decide whether I can pass?",
      "It multiplies what a trade brings on average by the number of your trades. If that reaches the target the answer is yes, from 80% of it on it is tight.",
    ],
    [
      "Why does the planner risk 1% per trade?",
      "It leaves room for a losing streak. With a drawdown limit of 10% you survive about ten losses in a row; at 2% it would be five.",
    ],
    [
      "What is the difference between max drawdown and daily loss?",
      "The drawdown limits what you may lose in all, the daily loss what you may lose in one day. Breaking either ends the challenge.",
    ],
    [
      "Can I fail although the planner says yes?",
      "Yes. The average says nothing about the order of wins and losses. A streak at the beginning can break a limit before the average shows.",
    ],
    [
      "Which win rate should I enter?",
      "The one of your last hundred trades or so, not the one that you hope for. A few percent decide about the result.",
    ],
    [
      "How many trades per day make sense?",
      "As many as your strategy finds. More trades bring the target closer only if each of them is as good as the others.",
    ],
    [
      "Do all prop firms have the same rules?",
      "No. Some let the drawdown follow your highest balance, demand a number of trading days or forbid trading news. Read the rules before you pay.",
    ],
  ],
  callToAction: {
    title: "Find Signals That Fit Your Rules",
    text: "Providers on Vornacle show their verified win rate and their losing streaks. Enter them in the planner to see whether they suit your challenge.",
  },
  related: [
    "/tools/position-size-calculator",
    "/tools/drawdown-calculator",
    "/tools/risk-reward-calculator",
    "/trade-journal",
  ],
};
