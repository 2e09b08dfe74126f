/*
 * Supplies the whole content of one explainer as a typed constant, with no logic of its own.
 * ExplainerPage shows the takeaways first, then the sections in the order of the array, then the
 * summary, the questions and the related cards, while explainerMeta takes the title, description
 * and questions for search engines. The sections are JSX, so they can hold lists, columns and a
 * link to a tool; the takeaways, summary and answers are plain strings, where markup would show up
 * as text.
 */
import { Points, TextLink, TitledPoints } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * The title here goes to the page's metadata; the visible heading comes from the explainers entry
 * with this slug, "How Vornacle Signals Work". There is no answer field, so no note box appears.
 * Some facts stand in several places and have to change together: that the MetaTrader 5 add-on so
 * far just tries the connection is in the section on automation and in an answer, with a further
 * answer on what it reports, and the rule that the first target or the stop loss decides a result
 * is in a section and in an answer.
 */
export const howSignalsWork: Explainer = {
  slug: "how-signals-work",
  title: "How Vornacle Signals Work | Trading Ideas Explained",
  description:
    "What a signal on Vornacle contains, what happens to it between its publication and its end, and what is left to you.",
  takeaways: [
    "A signal is a complete plan: where to get in, where to give up and where to take the profit.",
    "Vornacle watches the price and updates the signal's status by itself.",
    "No order is placed for you because you follow a signal.",
  ],
  sections: [
    [
      "What a Signal Contains",
      <Points
        key="parts"
        items={[
          "The instrument and the direction: buy or sell.",
          "The order type: at the market now, or a limit or stop order that waits for its price.",
          "Entry price, stop loss and up to three take-profit levels.",
          "How risky the provider thinks it is, and the share of an account they would put at risk.",
          "Often the timeframe and a few sentences about the reasons.",
        ]}
      />,
    ],
    [
      "Signals Are Not Automated",
      <>
        <p>
          A signal is an idea to read, not an order that runs. You place the trade yourself, at any broker, or leave it.
          The copy button on a signal puts its levels on your clipboard, so that you don't have to type them.
        </p>
        <p>
          If you use MetaTrader 5, there is an add-on that runs on your own computer. Nobody needs it to follow signals,
          and so far it only tries the connection.
        </p>
      </>,
    ],
    [
      "How Performance Is Verified",
      <>
        <p>
          A waiting signal goes live when the market reaches its entry. It is won when the price reaches the first
          target, and lost when it reaches the stop loss. If a provider closes it earlier, the market price of that
          moment decides.
        </p>
        <p>
          Only signals that were live count. Their results make up the win rate, the average result and the score on the
          provider's profile, and nobody can edit these figures.
        </p>
      </>,
    ],
    [
      "Free vs Premium Signals",
      <div key="kinds" className="grid gap-6 sm:grid-cols-2">
        <TitledPoints
          title="Free Signals"
          items={[
            "all levels and the analysis are open to every member",
            "you can track them and get alerts about them",
          ]}
        />
        <TitledPoints
          title="Premium Signals"
          items={[
            "the levels and the analysis are for subscribers of the provider",
            "everybody sees that the signal exists and how it ended",
          ]}
        />
      </div>,
    ],
    [
      "User Responsibility",
      <p key="you">
        A provider doesn't know your account, your other trades or how much you can bear to lose. Work out the size of
        each trade from its stop loss, for example with the{" "}
        <TextLink to="/tools/position-size-calculator/">position size calculator</TextLink>, and skip ideas that you
        don't understand.
      </p>,
    ],
    [
      "Common Mistakes to Avoid",
      <Points
        key="mistakes"
        mark="✕"
        items={[
          "Entering long after the signal, when the price has already come most of the way.",
          "Leaving out the stop loss, or moving it away when the price comes near.",
          "Taking every signal of several providers, and so the same risk many times.",
          "Raising the size after a loss to win it back.",
        ]}
      />,
    ],
  ],
  summary:
    "A signal states its plan before the outcome is known, and Vornacle records what became of it. That makes it possible to judge providers by results. Whether an idea becomes a trade of yours is up to you.",
  questions: [
    [
      "How do Vornacle signals work?",
      "A provider publishes an entry, a stop loss and targets. Vornacle follows the market price, tells you when the signal goes live or ends, and adds the result to the provider's record.",
    ],
    [
      "Are Vornacle signals automatically executed?",
      "No. You place the trade yourself at your broker. The optional MetaTrader 5 add-on places no orders either: so far it only tries the connection.",
    ],
    [
      "How is signal performance verified?",
      "By the market price. A signal closes at its first target or at its stop loss, and a provider who closes earlier gets the price of that moment. A signal that has gone live can't be deleted.",
    ],
    [
      "Does Vornacle connect to my trading account?",
      "No. Following signals needs no connection. The optional MetaTrader 5 add-on reports nothing of your account so far, and your broker's password stays on your computer.",
    ],
  ],
  related: ["what-is-vornacle", "is-vornacle-copy-trading", "provider-verification"],
};
