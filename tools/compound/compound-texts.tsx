/*
 * Supplies the wording of the compound growth calculator's page as one typed object, from metadata
 * and opening to steps, article, questions and related tools. Apart from the article's JSX it is
 * plain data, with no state and no logic. No figure in it is computed, so the numbers in the prose
 * don't follow a change to the calculator and have to be kept in step by hand. That goes for the
 * limit of ten years, which is the 120 months that the period field is given as its maximum, and
 * for the answer on when contributions begin to earn, which `projectGrowth` decides.
 */
import type { ToolTexts } from "~/tools/page/tool-texts";
import { FigureRow, FigureTile } from "~/ui/figure-tile";

/**
 * The quoted figures can be checked by hand. Twelve months at 5% multiply an account by 1.05^12 =
 * 1.7959, which is the gain of 79.6% and turns $5,000 into $8,979. A loss of 20% leaves 0.8 of the
 * account, and 1 / 0.8 = 1.25, hence the 25% needed to recover. After -10%, two months of +5% give
 * 0.9 × 1.05 × 1.05 = 0.992, still below the start; a third gives 1.042. The same figures appear
 * in several places, so change them together. In the pairs, the order counts: heading before text,
 * question before answer, link text before path.
 */
export const compoundTexts: ToolTexts = {
  path: "/tools/compound-calculator",
  name: "Compound Growth Calculator",
  title: "Compound Growth Calculator — Trading Account Projection",
  description:
    "Project your trading account growth with compound returns. See monthly milestones, equity curves, and the power of consistent returns over time.",
  keywords: "compound interest trading,trading compound calculator,account growth calculator,compound growth trading",
  application: {
    description:
      "Projects a trading account with monthly compounding, contributions and withdrawals, and shows milestones, an equity curve and a month-by-month breakdown.",
    hasAuthor: true,
  },
  summary:
    "The compound growth calculator projects a trading account month by month. Compounding means that profits stay in the account and earn profits themselves: $5,000 at 5% a month grow to about $8,979 in 12 months. Steady returns like that are rare. The calculator needs no sign-up and runs in your browser.",
  hero: {
    label: "Free Tool",
    heading: "Compound Growth Calculator",
    lead: "See the power of compounding applied to your trading account. Project monthly milestones, visualize your equity curve, and understand how reinvesting profits accelerates growth — free, no signup.",
    start: "Use the calculator",
    further: ["Browse all tools", "/tools/"],
  },
  place: { id: "compound-tool", label: "Compound growth calculator" },
  steps: [
    ["Enter Your Starting Capital", "Type what you begin with, and what you add each month, if anything."],
    ["Set Your Monthly Return", "Slide, type or pick a return. A modest one makes the better plan."],
    ["Choose Your Time Horizon", "Look ahead by a few months or by up to ten years."],
    ["Explore Your Projection", "Read the final balance, its milestones, and what each month adds."],
  ],
  article: {
    title: "The Truth About Compound Returns in Trading",
    text: (
      <>
        <p>
          A calculator gives every month the same return. Real accounts have good months, flat ones and bad ones, and
          the average says little about where they end.
        </p>
        <p>
          Losing months also weigh more than winning ones: after a loss of 20% a gain of 20% doesn't bring you back.
          What compounds best is therefore not the highest return, but the one with the smallest losses on the way.
        </p>
        <FigureRow className="grid-cols-1 sm:grid-cols-3">
          <FigureTile label="Average Hedge Fund Annual Return" value="10-20%" />
          <FigureTile label="5% Monthly Compounded Annually" value="79.6%" />
          <FigureTile label="Gain Needed to Recover a 20% Loss" value="25%" />
        </FigureRow>
        <p>
          For a plan that has a chance, assume 2-3% a month, and see the rest as luck. If you end up above it, the plan
          still holds.
        </p>
      </>
    ),
  },
  questionsTitle: "Compound Growth FAQ",
  questions: [
    [
      "What is compounding in trading?",
      "You leave your profits in the account, so that next month's return is earned on them, too. The account then grows faster the larger it gets.",
    ],
    [
      "How much can I make compounding 5% monthly?",
      "If every month returned exactly 5%, an account would grow by 79.6% in a year: $5,000 would become $8,979. Hardly any trader keeps that up.",
    ],
    [
      "Is compounding realistic in trading?",
      "The arithmetic is, steady returns are not. Returns vary from month to month, so take a projection as a direction and not as a forecast.",
    ],
    [
      "What if I have losing months?",
      "They set you back further than the same percentage brings you forward. One month of -10% takes more than two months of +5% to make up for.",
    ],
    [
      "What is the difference between compound and simple returns?",
      "Simple returns are always earned on the starting capital. Compound returns are earned on everything that is in the account by then.",
    ],
    [
      "How do monthly contributions affect compound growth?",
      "Each one begins to earn in the month after you pay it in. In small accounts they often add more than the returns do.",
    ],
    [
      "What is a realistic monthly return for compounding?",
      "For planning, 2-3% is ambitious enough. Whoever aims much higher has to risk more per trade, and losses then undo the compounding.",
    ],
    [
      "How do withdrawals affect compound growth?",
      "What you take out no longer earns anything. If you withdraw a larger share than you gain, the account shrinks in spite of its profits.",
    ],
  ],
  callToAction: {
    title: "Turn Projections Into Reality",
    text: "Compounding needs returns that last. Find providers whose record is verified, and follow those with small losses.",
  },
  related: ["/tools/trading-budget-planner", "/tools/drawdown-calculator", "/tools/prop-firm-calculator"],
};
