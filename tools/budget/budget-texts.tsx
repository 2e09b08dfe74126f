/*
 * Supplies the wording of the budget planner's page as one typed constant: search texts,
 * introduction, steps, article, questions and links to related tools. Nothing here is calculated.
 * The amounts and percentages in the sentences are written by hand and repeat what planBudget and
 * the risk profiles produce, so a change to the shares, the targets or the rounding has to be
 * carried over here as well. Most entries are plain strings or small tuples whose order carries
 * the meaning, while the article body is JSX and gives its cards as pairs of title and text.
 */
import { CardGrid } from "~/site/content/text-blocks";
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * The figures to keep in step: 4,000 less 2,800 leaves 1,200, and the moderate 10% of that is
 * $120. An account of 1,000 then needs 1,000 / 120 = 8.3 months, rounded up to nine. The range of
 * 5% to 20% comes from the conservative and aggressive profiles, which makes $60 to $240 of the
 * same 1,200. The conservative one also stops at $500 a month, which it reaches at 10,000 of
 * disposable income. The $20 per trade is the moderate 2% of savings of 1,000.
 */
export const budgetTexts: ToolTexts = {
  path: "/tools/trading-budget-planner",
  name: "Trading Budget Planner",
  title: "Trading Budget Planner — How Much Money to Trade With",
  description:
    "Free trading budget planner. Enter your income and expenses to see how much you can set aside for trading each month, what to risk per trade, and when your account reaches its target.",
  keywords:
    "trading budget,trading budget planner,how much money to start trading,trading capital,risk capital,emergency fund,trading account size",
  application: {
    name: "Vornacle Trading Budget Planner",
    description:
      "Recommends a monthly amount for trading from income, expenses and risk tolerance, and says when an account reaches its target size.",
  },
  summary:
    "The trading budget planner recommends how much of your income to set aside for trading. With an income of $4,000 and expenses of $2,800 it is $120 a month at moderate risk, which fills an account of $1,000 in nine months. It needs no sign-up, and your figures stay in your browser.",
  hero: {
    label: "Free Tool",
    heading: "Trading Budget Planner",
    lead: "Find out how much you can set aside for trading without touching what you live on, and how long it takes to fill your account.",
    start: "Plan your budget",
    further: ["Browse all tools", "/tools/"],
  },
  place: { id: "budget-tool", label: "Trading budget planner" },
  steps: [
    ["Enter Your Finances", "Type what comes in after tax, what you spend, and what is already set aside."],
    ["Choose Your Risk", "Pick the share of your disposable income that you can do without."],
    ["Read Your Budget", "See the amount for each month, the risk per trade, and when you reach your target."],
  ],
  article: {
    title: "Money You Can Afford to Lose",
    text: (
      <>
        <p>
          Most advice about trading begins with the account. It should begin with the rent. Whoever trades with money
          that is needed elsewhere closes good trades too early, holds on to bad ones, and withdraws at the worst time.
        </p>
        <CardGrid
          cards={[
            [
              "Safety Comes First",
              "Three to six months of expenses in an account that you can reach any day. Until they are there, every dollar is better placed there.",
            ],
            [
              "Only What Is Left Over",
              "What remains after all expenses is your disposable income. The planner takes 5% to 20% of it and leaves the rest to you.",
            ],
            [
              "Small Accounts Teach as Well",
              "An account of $1,000 at 2% risks $20 per trade. The decisions are the same as with a large one; only the lessons cost less.",
            ],
            [
              "Add, Don't Chase",
              "Regular deposits make an account grow even in months without a profit, and take away the urge to win losses back at once.",
            ],
          ]}
        />
      </>
    ),
  },
  questions: [
    [
      "How much money do I need to start trading?",
      "Less than most people think: many brokers open accounts from $100. With $1,000 you can keep to a risk of 1-2% per trade in micro lots.",
    ],
    [
      "How much of my income should I use for trading?",
      "Between 5% and 20% of what is left after your expenses. At $1,200 of disposable income that is $60 to $240 a month.",
    ],
    [
      "Why do I need an emergency fund before I trade?",
      "A broken car or a lost job would otherwise be paid from your trading account, in the middle of a trade if it has to be.",
    ],
    [
      "What is disposable income?",
      "Your income after tax, less everything that you have to spend: rent, food, insurance, debts, subscriptions.",
    ],
    [
      "What does the risk per trade mean?",
      "The most that a single trade may lose. It is a share of your trading savings, or of the first month's budget while you have none.",
    ],
    [
      "Should I trade while I have debts?",
      "Pay off expensive ones first. Paying back a credit card at 20% interest is a sure gain of 20%; no trade is that.",
    ],
    [
      "Does the time to my target include profits?",
      "No. It counts your deposits alone, because profits can't be planned. The compound calculator shows what they would add.",
    ],
    [
      "Is my financial data stored anywhere?",
      "No. The planner works in your browser. Nothing that you type is sent or stored, and it is gone when you leave the page.",
    ],
  ],
  callToAction: {
    title: "Make Your Budget Count",
    text: "A small account has no room for guesses. Follow verified providers whose signals name the stop before you enter.",
  },
  related: ["/tools/compound-calculator", "/tools/position-size-calculator", "/tools/drawdown-calculator"],
};
