/*
 * Supplies the article for readers who doubt the service, as one static object typed as Explainer.
 * It goes from what Vornacle refuses to do, to ways of testing its claims, to the risk that stays
 * with the trader, so that reassurance comes together with its limits. The bodies send readers on
 * to the marketplace, the terms and the risk disclosure by path. Explainer is imported as a type
 * alone, which adds no run-time dependency on explainer-page.
 */
import { Points, TextLink } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * The one-month term and the 7-day guarantee are typed into the prose and read from no setting, so
 * new plan terms have to be entered here as well. The {" "} after the Risk Disclosure link is
 * needed because JSX drops white space that contains a line break; without it the link would run
 * into "before". The first list and the second question make the same promises in different words,
 * and the last question is asked in the copy trading explainer too, with its own answer, so keep
 * these in agreement.
 */
export const isVornacleLegit: Explainer = {
  slug: "is-vornacle-legit",
  title: "Is Vornacle Safe and Legit? | Trust & Transparency",
  description:
    "It is right to ask that of everything that has to do with trading. Here is what Vornacle does, what it doesn't, and how you can check it.",
  takeaways: [
    "Vornacle never holds your trading money and never asks for your broker's password.",
    "Losing signals stay in the record, where you can see them.",
    "You can look around for free before you pay for anything.",
  ],
  sections: [
    [
      "What Vornacle Does Not Do",
      <Points
        key="not"
        mark="✕"
        items={[
          "It doesn't promise profits, and no provider may.",
          "It doesn't take deposits for trading. Your money stays with your broker.",
          "It doesn't place trades because you follow somebody.",
          "It doesn't sell places in the ranking.",
          "It doesn't let providers delete a signal that has gone live.",
        ]}
      />,
    ],
    [
      "How You Can Check Us",
      <>
        <p>
          Open any provider in the <TextLink to="/marketplace/">marketplace</TextLink> and look at the closed signals.
          You find losses there, because every provider has them. Follow one for a few weeks without trading, and
          compare the results with the prices at your broker.
        </p>
        <p>
          Paid plans last one month, don't renew by themselves, and come with a 7-day money-back guarantee. What you
          accept by signing up is in the <TextLink to="/terms/">Terms of Service</TextLink>.
        </p>
      </>,
    ],
    [
      "Risk Disclosure",
      <p key="risk">
        An honest platform doesn't make trading safe. You can lose all the money that you trade with, also with a good
        provider and after a long winning streak. Read the <TextLink to="/risk-disclosure/">Risk Disclosure</TextLink>{" "}
        before you begin.
      </p>,
    ],
    [
      "Common Mistakes to Avoid",
      <Points
        key="mistakes"
        items={[
          "Choosing a provider by win rate alone. Look at the number of signals and the average result, too.",
          "Sending money to somebody who writes to you in private. Nobody from Vornacle asks for that.",
          "Trading with money that you need for something else.",
        ]}
      />,
    ],
  ],
  summary:
    "Vornacle shows trade ideas with their real results, good and bad, and leaves the decision and the money with you. Check the records yourself before you rely on them. That is what they are there for.",
  questions: [
    [
      "Is Vornacle legit?",
      "Yes. It is a marketplace for trading signals whose results are followed against the market and stay visible. You can look at all of it for free and judge for yourself.",
    ],
    [
      "What does Vornacle NOT do?",
      "It holds no money for trading, promises no profits, gives no financial advice and sells no places in the ranking.",
    ],
    [
      "Is trading on Vornacle risky?",
      "Trading is always risky, whoever the idea comes from. You trade at your own broker and can lose what you put in. Use only money that you can do without.",
    ],
    [
      "Is Vornacle a copy trading platform?",
      "No. You see the ideas of providers and place the trades yourself, in the size that suits you.",
    ],
  ],
  related: ["what-are-trading-signals", "how-vornacle-works", "provider-verification", "why-signals-are-public"],
};
